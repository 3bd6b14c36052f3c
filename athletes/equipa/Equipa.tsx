import { type ReactElement, useState } from 'react';
import { apiSessoesDaEquipa, apiTeamStaff } from '@/data/api';
import { groupByEscalao } from '@/data/escaloes';
import { listAtletas } from '@/data/store';
import { useCarregar, useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useRecarregarAoEnviar } from '@/shell/sincronizar';
import type { CargaGuardada } from '@/shell/usePrimeiroDoTelefone';
import { BackHeader, Carregado, emGrupo, Label, Ligacao, Lista, Pilha, Screen, Separador, Text } from '@/ui';
import { AdjuntosEquipa } from './AdjuntosEquipa';
import type { EquipaVista } from './leituras';
import { Candidato, Membro, Sessao, Titulo, Treino } from './linhas';
import { adicionarMembro, apagarTreino, concluirTreino, removerMembro } from './mudancas';
import { podeEditarEquipa, podeRegistar } from './papeis';
import { Topo } from './Topo';
import { useEquipa } from './useEquipas';
import { useMudar } from './useMudar';

/** One team, for everybody with a role on it; each gets the actions of that role, also without network. */
export function Equipa() {
  const { t } = useI18n();
  const { id = '', name } = useParametros('equipa');
  const carga = useEquipa(id);
  const erro = carga.desaparecida ? t('equipa.teamGone') : carga.erro || t('equipa.loadFail');
  return (
    <Screen scroll={false}>
      <BackHeader title={carga.dados?.name || name || t('equipa.teamFallback')} />
      <Carregado carga={carga} semSessao={t('equipa.signInManage')} erro={erro}>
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

const nota = (chave: string, texto: string) => (
  <Text key={chave} letra="nota">
    {texto}
  </Text>
);

function Conteudo({ equipa, carga }: { equipa: EquipaVista; carga: CargaGuardada<EquipaVista> }) {
  const { t } = useI18n();
  const { routeId, membros, treinos, papel } = equipa;
  const { pessoal, sessoes } = useSoDoServidor(equipa, carga.confirmada);
  const plantel = useCarregarLocal(['plantel-da-equipa'], () => listAtletas(), { esquecer: true }).dados ?? [];
  const { fazer: mudar } = useMudar(carga.reler);
  // A guard of its own: a deletion that was confirmed isn't dropped because the change before it is still being shown.
  const { fazer: apagar } = useMudar(carga.reler);
  const [painelAberto, setPainelAberto] = useState(false);
  const edita = podeEditarEquipa(papel);
  const aAdicionar = edita && painelAberto;
  const atletas = new Map(plantel.map((atleta) => [atleta.id, atleta]));
  const nomes = new Map(membros.map(({ atleta_id, nome }) => [atleta_id, nome]));

  const adicionar = (atletaId: string) =>
    mudar(() => adicionarMembro(routeId, atletaId).then(() => setPainelAberto(false)));

  function candidatos(): ReactElement[] {
    const grupos = groupByEscalao(plantel.filter(({ id }) => !nomes.has(id)));
    if (!grupos.length) return [nota('todos', t('equipa.allInTeam'))];
    return grupos.flatMap(({ escalao, atletas }) => [
      <Label key={`escalao ${escalao}`} style={{ marginTop: 4, marginBottom: 0 }}>
        {escalao}
      </Label>,
      ...atletas.map((a) => <Candidato key={`candidato ${a.id}`} atleta={a} adicionar={() => adicionar(a.id)} />),
    ]);
  }

  const dosMembros = [
    <Titulo key="atletas" texto={t('equipa.athletes')} quantos={membros.length}>
      {edita && (
        <Ligacao
          label={t(aAdicionar ? 'common.close' : 'equipa.addPlus')}
          onPress={() => setPainelAberto(!aAdicionar)}
        />
      )}
    </Titulo>,
    ...(aAdicionar ? [...candidatos(), <Separador key="fim dos candidatos" />] : []),
    !membros.length && !aAdicionar && nota('sem atletas', t('equipa.noAthletes')),
    ...emGrupo(
      membros.map((membro) => (
        <Membro
          key={`membro ${membro.atleta_id}`}
          membro={membro}
          ligado={!!atletas.get(membro.atleta_id)?.user_id}
          remover={edita ? () => mudar(() => removerMembro(routeId, membro)) : undefined}
        />
      )),
      GAP,
    ),
  ];
  const dasSessoes = sessoes && [
    <Titulo key="sessoes" texto={t('pessoal.sessoesEquipa')} quantos={sessoes.length} />,
    !sessoes.length && nota('sem sessoes', t('pessoal.semSessoesEquipa')),
    ...sessoes.map((sessao) => <Sessao key={`sessao ${sessao.id}`} sessao={sessao} />),
  ];
  const acoesDe = (id: number) => ({
    concluir: () => mudar(() => concluirTreino(id)),
    apagar: () => apagar(() => apagarTreino(id)),
  });
  const dosTreinos = [
    <Titulo key="treinos" texto={t('equipa.assignments')} quantos={treinos.length}>
      <Text letra="miudo">{t('equipa.assignReadOnly')}</Text>
    </Titulo>,
    !treinos.length && nota('sem treinos', t('equipa.noAssignments')),
    ...treinos.map((treino) => {
      const { id, atleta, atleta_id } = treino;
      const nome = atleta?.nome || nomes.get(atleta_id) || atletas.get(atleta_id)?.nome || atleta_id;
      const acoes = podeRegistar(papel) ? acoesDe(id) : undefined;
      return <Treino key={`treino ${id}`} treino={treino} nome={nome} acoes={acoes} />;
    }),
  ];

  // A season's trainings and a club's squad are long. What holds typed text stands in the list's head and foot, which
  // stay mounted however far it scrolls.
  return (
    <Lista
      comCampos
      data={[...dosMembros, ...(dasSessoes ?? []), ...dosTreinos].filter((linha) => linha !== false)}
      keyExtractor={({ key }) => String(key)}
      renderItem={({ item }) => item}
      initialNumToRender={20}
      gap={GAP}
      topo={<Topo equipa={equipa} carga={carga} />}
      fundo={
        <Pilha style={{ marginTop: 4 }}>
          <Text letra="detalhe">
            {t('equipa.footerA')}
            <Text peso={700}>{t('equipa.footerTrainings')}</Text>
            {t('equipa.footerB')}
          </Text>
          {pessoal.dados?.pode_nomear && (
            <AdjuntosEquipa teamId={routeId} staff={pessoal.dados} onMudou={pessoal.substituir} />
          )}
        </Pilha>
      }
    />
  );
}
