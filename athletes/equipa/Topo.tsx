import { useState } from 'react';
import { apiRetirarAdjunto, apiRetirarDoClube, apiTeamStaff, semAcesso } from '@/data/api';
import { esquecerEquipa, getDb } from '@/data/store';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import type { CargaGuardada } from '@/shell/usePrimeiroDoTelefone';
import { Cartao, confirmar, Fila, Ligacao, Pilha, SecondaryButton, Text } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { Edicao } from './Edicao';
import { Emblema } from './Emblema';
import { FaixaAdjunto } from './FaixaAdjunto';
import type { EquipaVista } from './leituras';
import { NotaEquipa } from './NotaEquipa';
import { podeEditarEquipa } from './papeis';

interface Props {
  equipa: EquipaVista;
  carga: CargaGuardada<EquipaVista>;
  /**
   * The team as it was when the panel below that adds athletes opened; null while it is closed. What has come since
   * stays hidden, since it would move the names in that panel.
   */
  parado: EquipaVista | null;
}

/** What stands above the team's lists: who it is, the own role, and what that role may do with the team itself. */
export function Topo({ equipa, carga, parado }: Props) {
  const { t } = useI18n();
  const { abrir, voltar } = useNavegar();
  const { letra } = useAspeto();
  const [aEditar, setAEditar] = useState(false);
  const { routeId: id, name, description, clube, papel } = equipa;
  const [falhado, setFalhado] = useState<string>();
  const emblema = equipa.emblema !== falhado && equipa.emblema;
  const edita = podeEditarEquipa(papel);
  const metade = { flexGrow: 1, flexBasis: 130 * letra };

  /** Ends what gives the account its role here. */
  const largar = useAcao(
    async ({ token, user }) => {
      const db = await getDb();
      // A refusal says that the role is over already: the reply to an earlier try may have been lost.
      const pessoal = await apiTeamStaff(token, id).catch((erro) => (semAcesso(erro) ? null : Promise.reject(erro)));
      if (pessoal && papel === 'clube') await apiRetirarDoClube(token, id);
      else if (pessoal) {
        const minha = pessoal.adjuntos.find(({ user_id }) => user_id === user.id);
        if (!minha) return;
        await apiRetirarAdjunto(token, id, minha.id);
      }
      await esquecerEquipa(db, Number(id));
      voltar();
    },
    { titulo: t('pessoal.erro'), semLogin: false },
  );
  const sairDeAdjunto = () =>
    confirmar(t('pessoal.sairTitulo'), t('pessoal.sairTxt'), { label: t('pessoal.sair'), onPress: largar.fazer });
  const retirarDoClube = () =>
    confirmar(t('pessoal.retirarDoClubeTitulo', { equipa: name }), t('pessoal.retirarDoClubeTxt'), {
      label: t('pessoal.retirarDoClube'),
      onPress: largar.fazer,
    });

  return (
    <Pilha gap={10}>
      {!!(emblema || clube || description) && (
        <Fila gap={12}>
          {emblema && <Emblema uri={emblema} size={48} aoSaber={(veio) => veio || setFalhado(emblema)} />}
          <Pilha gap={2} style={{ flex: 1 }}>
            {clube && (
              <Text letra="forte">
                {clube.tipo === 'escola' ? `${clube.nome} · ${t('equipa.schoolSuffix')}` : clube.nome}
              </Text>
            )}
            {!!description && <Text letra="nota">{description}</Text>}
          </Pilha>
        </Fila>
      )}
      {papel === 'adjunto' && <FaixaAdjunto onSair={sairDeAdjunto} />}
      {papel === 'clube' && (
        <Cartao cor="bom" tinta gap={4}>
          <Text letra="forte">{t('pessoal.eClube')}</Text>
          <Text letra="nota">{t('pessoal.eClubeTxt')}</Text>
          <Ligacao
            sublinhada
            cor="danger"
            label={t('pessoal.retirarDoClube')}
            disabled={largar.aFazer}
            onPress={retirarDoClube}
            style={{ alignSelf: 'flex-start' }}
          />
        </Cartao>
      )}
      {/* The buttons stand two by two; what one of them opens takes the whole width. */}
      <Fila quebra style={{ alignItems: 'stretch' }}>
        {edita && (
          <>
            <SecondaryButton
              icon="chart-line"
              label={t('equipa.assessments')}
              onPress={() => abrir('avaliacoes', { teamId: id, name })}
              style={metade}
            />
            <SecondaryButton
              icon="settings"
              label={t(aEditar ? 'common.close' : 'equipa.editTeam')}
              onPress={() => setAEditar(!aEditar)}
              style={metade}
            />
          </>
        )}
        {(parado ?? equipa).teamId !== null && (
          <SecondaryButton
            icon="calendar-plus"
            label={t('equipa.gamesCallups')}
            onPress={() => abrir('jogos', { id, name, papel })}
            style={metade}
          />
        )}
        {edita && aEditar && <Edicao equipa={equipa} carga={carga} fechar={() => setAEditar(false)} />}
        {edita && parado?.membros.length !== 0 && (
          <NotaEquipa
            equipa={id}
            membros={equipa.membros}
            equipaNome={name}
            aCarregar={carga.aRecarregar}
            fechada={metade}
          />
        )}
      </Fila>
    </Pilha>
  );
}
