import { useState } from 'react';
import { apiSessoesDaEquipa, apiTeamStaff } from '@/data/api';
import { listAtletas } from '@/data/store';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import type { CargaGuardada } from '@/shell/usePrimeiroDoTelefone';
import {
  BackHeader,
  Carregado,
  FatiaDoGrupo,
  Label,
  Ligacao,
  Lista,
  Pilha,
  Screen,
  SemRegistos,
  Separador,
  Text,
} from '@/ui';
import { nomesDistintos } from '@/ui/nomesDistintos';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { AdjuntosEquipa } from './AdjuntosEquipa';
import type { EquipaVista } from './leituras';
import { Candidato, Membro, Sessao, Titulo, Treino } from './linhas';
import { type LinhaDaLista, linhasDaEquipa } from './linhasDaEquipa';
import { podeEditarEquipa, podeRegistar } from './papeis';
import { Topo } from './Topo';
import { useEquipa } from './useEquipas';

/** One team, for everybody with a role on it; each gets the actions of that role, also without network. */
export function Equipa() {
  const { t } = useI18n();
  const { id = '', name } = useParametros('equipa');
  const carga = useEquipa(id);
  const erro = carga.desaparecida ? t('equipa.teamGone') : carga.erro || t('equipa.loadFail');
  return (
    <Screen scroll={false}>
      <BackHeader title={carga.dados?.name || name || t('equipa.teamFallback')} />
      <Carregado carga={carga} semLogin={t('equipa.signInManage')} erro={erro}>
        {(equipa) => <Conteudo equipa={equipa} carga={carga} />}
      </Carregado>
    </Screen>
  );
}

/** The phone keeps neither staff nor sessions: they are asked for once the server has told the role. */
function useSoDoServidor({ routeId, papel }: EquipaVista, confirmada: boolean) {
  const vePessoal = confirmada && ['treinador', 'clube'].includes(papel);
  const veSessoes = confirmada && ['treinador', 'adjunto', 'clube'].includes(papel);
  const pessoal = useCarregar(
    ['pessoal-da-equipa', routeId, vePessoal],
    async ({ token }) => (vePessoal ? apiTeamStaff(token, routeId) : null),
    { esquecer: true },
  );
  const sessoes = useCarregar(
    ['sessoes-da-equipa', routeId, veSessoes],
    async ({ token }) => (veSessoes ? (await apiSessoesDaEquipa(token, routeId)).sessoes : null),
    { esquecer: true },
  );
  useRecarregarAoEnviar(sessoes.recarregar);
  return { pessoal, sessoes: sessoes.dados };
}

const GAP = 8;
const TITULOS = {
  atletas: 'equipa.athletes',
  sessoes: 'pessoal.sessoesEquipa',
  treinos: 'equipa.assignments',
} as const;

function Conteudo({ equipa, carga }: { equipa: EquipaVista; carga: CargaGuardada<EquipaVista> }) {
  const { t } = useI18n();
  const { routeId, papel } = equipa;
  const { pessoal, sessoes } = useSoDoServidor(equipa, carga.confirmada);
  const plantel = useCarregarLocal(['plantel-da-equipa'], () => listAtletas(), { esquecer: true }).dados ?? [];
  // The team as it was when the panel opened that adds athletes; null while it is closed.
  const [aoAbrir, setAoAbrir] = useState<EquipaVista | null>(null);
  const edita = podeEditarEquipa(papel);
  const regista = podeRegistar(papel);
  const antes = edita ? aoAbrir : null;
  const daEquipa = { equipa: routeId, reler: carga.reler };
  const nomeDe = nomesDistintos(plantel);

  const desenhar = (linha: LinhaDaLista) => {
    switch (linha.tipo) {
      case 'titulo':
        return (
          <Titulo texto={t(TITULOS[linha.de])} quantos={linha.quantos}>
            {linha.de === 'atletas' && edita && (
              <Ligacao
                label={t(antes ? 'common.close' : 'equipa.addPlus')}
                onPress={() => setAoAbrir(antes ? null : equipa)}
              />
            )}
            {linha.de === 'treinos' && regista && <Text letra="miudo">{t('equipa.assignReadOnly')}</Text>}
          </Titulo>
        );
      case 'nota':
        return <Text letra="nota">{t(linha.texto)}</Text>;
      case 'todosNaEquipa':
        return (
          <SemRegistos pequeno>
            <Text letra="nota">{t('equipa.allInTeam')}</Text>
          </SemRegistos>
        );
      case 'escalao':
        return <Label style={{ marginTop: 4, marginBottom: 0 }}>{linha.escalao}</Label>;
      case 'candidato':
        return <Candidato {...linha} {...daEquipa} nome={nomeDe(linha.atleta)} />;
      case 'fimDosCandidatos':
        return <Separador />;
      case 'membro':
        return (
          <FatiaDoGrupo lugar={linha.lugar} de={linha.de} gap={GAP}>
            <Membro {...linha} {...daEquipa} edita={edita} />
          </FatiaDoGrupo>
        );
      case 'sessao':
        return <Sessao {...linha} />;
      case 'treino':
        return <Treino {...linha} {...daEquipa} regista={regista} />;
    }
  };

  // A season's trainings and a club's squad are long. What holds typed text stands in the list's head and foot, which
  // stay mounted however far it scrolls.
  return (
    <>
      <Lista
        comCampos
        data={linhasDaEquipa({ equipa, plantel, sessoes, antesDoPainel: antes?.membros })}
        keyExtractor={({ chave }) => chave}
        renderItem={({ item }) => desenhar(item)}
        initialNumToRender={20}
        gap={GAP}
        topo={<Topo equipa={equipa} carga={carga} parado={antes} />}
        fundo={
          <Pilha style={{ marginTop: 4 }}>
            {regista && (
              <Text letra="detalhe">
                {t('equipa.footerA')}
                <Text peso={700}>{t('equipa.footerTrainings')}</Text>
                {t('equipa.footerB')}
              </Text>
            )}
            {pessoal.dados?.pode_nomear && <AdjuntosEquipa teamId={routeId} staff={pessoal.dados} carga={pessoal} />}
          </Pilha>
        }
      />
      {/*
       * Catches a tap on a training that has just moved: the team's sessions come later, and stand above. While the
       * panel that adds athletes is open, it lies above both.
       */}
      {!antes && <ResguardoAoMudar de={String(!!sessoes)} />}
    </>
  );
}
