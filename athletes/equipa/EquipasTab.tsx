import { useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import {
  Aviso,
  appAlert,
  Badge,
  Carregado,
  Cartao,
  confirmar,
  Fila,
  Icon,
  Label,
  Pilha,
  PrimaryButton,
  SecondaryButton,
  Text,
} from '@/ui';
import { Campos } from './Campos';
import { Emblema } from './Emblema';
import type { LinhaDeEquipa } from './leituras';
import { type CamposDaEquipa, criarEquipa, removerEquipa } from './mudancas';
import { marcaDoPapel, podeEditarEquipa } from './papeis';
import { useEquipas } from './useEquipas';
import { useMudar } from './useMudar';

/** The squad screen's second tab: the account's teams, and the form for a new one. */
export function EquipasTab() {
  const { t } = useI18n();
  const carga = useEquipas();
  const mudar = useMudar(carga.reler);
  const [aCriar, setACriar] = useState(false);
  // Signed out, a team waits for the next sign-in. The server takes one only from a coach.
  const podeCriar = (useLogin()?.user.tipo ?? 'treinador') === 'treinador';

  const removerLinha = (equipa: LinhaDeEquipa) =>
    confirmar(t('atletas.removeTeamTitle'), t('atletas.removeTeamBody', { nome: equipa.name }), {
      label: t('common.remove'),
      onPress: () => mudar.fazer(() => removerEquipa(equipa)),
    });
  return (
    <Pilha>
      {podeCriar && aCriar && <NovaEquipa reler={carga.reler} fechar={() => setACriar(false)} />}
      {podeCriar && !aCriar && (
        <SecondaryButton
          icon="plus"
          cor="accent"
          label={t('atletas.newTeam')}
          onPress={() => setACriar(true)}
          style={{ borderStyle: 'dashed', borderWidth: 1 }}
        />
      )}
      <Label style={{ marginTop: 12, marginBottom: 0 }}>
        {carga.dados ? `${t('atletas.teams')} · ${carga.dados.length}` : t('atletas.teams')}
      </Label>
      <Carregado carga={carga} semLogin={t('atletas.signInCoachTeams')} erro={t('atletas.teamsOfflineEmpty')}>
        {(equipas) => (
          <>
            {equipas.map((equipa) => (
              <CartaoDaEquipa key={equipa.routeId} equipa={equipa} remover={() => removerLinha(equipa)} />
            ))}
            {equipas.length === 0 && <Aviso texto={t(podeCriar ? 'atletas.emptyTeams' : 'atletas.signInCoachTeams')} />}
            {equipas.some(({ papel }) => podeEditarEquipa(papel)) && (
              <Text letra="miudo" centro>
                {t('atletas.teamsHint')}
              </Text>
            )}
          </>
        )}
      </Carregado>
    </Pilha>
  );
}

const METADE = { flexGrow: 1, flexBasis: '40%' } as const;

function NovaEquipa({ reler, fechar }: { reler: () => Promise<void>; fechar: () => void }) {
  const { t } = useI18n();
  const [campos, setCampos] = useState<CamposDaEquipa>({ name: '', description: '', clubeId: null, clube: null });
  const mudar = useMudar(reler);
  usePerguntarAoSair(!!(campos.name.trim() || campos.description.trim()) && !mudar.aFazer);
  const criar = () =>
    campos.name.trim()
      ? mudar.fazer(() => criarEquipa(campos).then(fechar))
      : appAlert(t('atletas.nameMissing'), t('atletas.nameMissingTeam'));
  return (
    <Cartao title={t('atletas.newTeam')} gap={10}>
      <Campos textos="atletas" campos={campos} mudar={(novos) => setCampos((antes) => ({ ...antes, ...novos }))} />
      <Fila>
        <PrimaryButton
          block={false}
          label={t(mudar.aFazer ? 'atletas.creating' : 'common.add')}
          onPress={criar}
          style={METADE}
        />
        <SecondaryButton label={t('common.cancel')} onPress={fechar} style={METADE} />
      </Fila>
    </Cartao>
  );
}

function CartaoDaEquipa({ equipa, remover }: { equipa: LinhaDeEquipa; remover: () => void }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { routeId, name, description, clube, count, papel } = equipa;
  const local = equipa.teamId === null;
  const marca = marcaDoPapel(papel);
  const detalhes = local
    ? [t('atletas.newTeamLabel'), description]
    : [t(count === 1 ? 'atletas.athleteOne' : 'atletas.athleteOther', { n: count }), clube?.nome, description];
  return (
    <Cartao
      onPress={() => abrir('equipa', { id: routeId, name })}
      onLongPress={podeEditarEquipa(papel) ? remover : null}
      style={{ padding: 12 }}
    >
      <Fila gap={12}>
        <Emblema uri={equipa.emblema} size={40} />
        <Pilha gap={2} style={{ flex: 1 }}>
          <Fila gap={6} quebra>
            <Text letra="forte" style={{ maxWidth: '100%' }}>
              {name}
            </Text>
            {local && <Badge cor="aviso" label={t('atletas.toSync').toUpperCase()} />}
            {marca && <Badge cor="bom" label={t(marca).toUpperCase()} />}
          </Fila>
          <Text letra="detalhe" numberOfLines={4}>
            {detalhes.filter(Boolean).join(' · ')}
          </Text>
        </Pilha>
        <Icon name="chevron-right" size={15} cor="textMuted" />
      </Fila>
    </Cartao>
  );
}
