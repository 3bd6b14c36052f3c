import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type FlatList, View } from 'react-native';
import { runSyncNow } from '@/data/agenda';
import { PRODUTO } from '@/data/produto';
import { aoSairemAtletas, deleteAtleta } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useEcrasAPostos } from '@/shell/ecrasAPostos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSincronizarAoFocar } from '@/shell/sincronizar';
import { useLinhasSabidas } from '@/shell/useRegistos';
import {
  Avatar,
  Aviso,
  BackHeader,
  Carregado,
  Cartao,
  confirmar,
  Fila,
  Icon,
  type IconName,
  Label,
  Linha,
  Lista,
  Pilha,
  Screen,
  SemRegistos,
  Text,
  useAbertura,
} from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { EquipasTab } from '../equipa/EquipasTab';
import { posicoesAoCriar } from '../posicoes';
import { FormularioDoAtleta } from './FormularioDoAtleta';
import { LinhaDoAtleta } from './LinhaDoAtleta';
import { SegBtn } from './SegBtn';
import { usePlantel } from './usePlantel';

const POSICOES = posicoesAoCriar(PRODUTO);

/** The coach's roster: the athletes kept on this phone, with or without an account, and the teams. */
export function Atletas() {
  const { t } = useI18n();
  const { carga, restricaoDe, recarregar } = usePlantel();
  useSincronizarAoFocar(recarregar);
  useEcrasAPostos(['atleta']);
  const [aba, setAba] = useState<'plantel' | 'equipas'>('plantel');
  const noPlantel = aba === 'plantel';
  const lista = useRef<FlatList>(null);

  // `vez` makes the form start afresh, also for the athlete who is in it already.
  const [edicao, setEdicao] = useState<{ atleta: Atleta | null; vez: number }>({ atleta: null, vez: 0 });
  const quantos = useLinhasSabidas(carga.dados?.length);
  const abertura = useAbertura(quantos);
  const porNoFormulario = (atleta: Atleta | null) => setEdicao(({ vez }) => ({ atleta, vez: vez + 1 }));
  // Whoever leaves the phone, by hand or by a pull, leaves the form too.
  const { atleta: escolhido } = edicao;
  const largar = useEffectEvent(
    (ids: readonly string[]) => escolhido && ids.includes(escolhido.id) && porNoFormulario(null),
  );
  useEffect(() => aoSairemAtletas((ids) => largar(ids)), []);
  const emEdicao = carga.dados?.find(({ atleta }) => atleta.id === escolhido?.id)?.atleta ?? escolhido;
  const editar = (atleta: Atleta) => {
    porNoFormulario(atleta);
    abertura.abrir();
    lista.current?.scrollToOffset({ offset: 0, animated: false });
  };

  const apagar = useAcaoLocal(async ({ id }: Atleta) => {
    await deleteAtleta(id);
    void recarregar();
  });
  const remover = (atleta: Atleta) => {
    // Removing a linked athlete ends the link, and the results leave the phone with it.
    const texto = atleta.user_id === null ? 'atletas.removeAthleteBody' : 'atletasLigados.removeAthleteBody';
    confirmar(t('atletas.removeAthleteTitle'), t(texto, { nome: atleta.nome }), {
      label: t('common.remove'),
      onPress: () => apagar.fazer(atleta),
    });
  };

  const doFormulario = {
    posicoes: POSICOES,
    abertura,
    aoGuardar: recarregar,
    aoFechar: () => porNoFormulario(null),
  };
  const topo = (
    <>
      <Cartao style={{ padding: 4, marginBottom: 14 }}>
        <Fila role="tablist" aria-label={t('atletas.title')} gap={4}>
          <SegBtn icon="users" label={t('atletas.squad')} active={noPlantel} onPress={() => setAba('plantel')} />
          <SegBtn icon="shield" label={t('atletas.teams')} active={!noPlantel} onPress={() => setAba('equipas')} />
        </Fila>
      </Cartao>
      {/* Hidden, not removed: a new athlete's form keeps its values while another form or the other tab shows. */}
      <Pilha gap={10} style={!noPlantel && { display: 'none' }}>
        <Acessos />
        {emEdicao && <FormularioDoAtleta key={edicao.vez} atleta={emEdicao} {...doFormulario} />}
        <View style={emEdicao && { display: 'none' }}>
          <FormularioDoAtleta atleta={null} {...doFormulario} />
        </View>
        <Carregado carga={carga}>
          {() => (
            <Label style={{ marginTop: 10, marginBottom: 10 }}>
              {porPontos(t('atletas.squad'), quantos?.toString())}
            </Label>
          )}
        </Carregado>
      </Pilha>
    </>
  );
  const fimDoPlantel = carga.dados && (
    <SemRegistos comLinhas={carga.dados.length > 0}>
      {carga.dados.length === 0 && <Aviso texto={t('atletas.emptySquad')} />}
      {carga.dados.some(({ soLeitura }) => !soLeitura) && (
        <Text letra="miudo" centro>
          {t('atletas.squadHint')}
        </Text>
      )}
    </SemRegistos>
  );

  return (
    <Screen scroll={false}>
      <Lista
        ref={lista}
        comCampos
        data={noPlantel ? carga.dados : null}
        keyExtractor={({ atleta }) => atleta.id}
        renderItem={({ item }) => (
          <LinhaDoAtleta
            {...item}
            comPosicao={POSICOES.length > 1}
            restricao={restricaoDe(item)}
            editar={editar}
            remover={remover}
          />
        )}
        cabecalho={<BackHeader title={t('atletas.title')} />}
        topo={topo}
        fundo={noPlantel ? fimDoPlantel : <EquipasTab />}
        aoPuxar={() => runSyncNow().then(recarregar)}
        initialNumToRender={9}
        windowSize={5}
      />
    </Screen>
  );
}

function Acessos() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const quadrado = (icon: IconName) => (
    <Avatar quadrado size={36}>
      <Icon name={icon} size={18} cor="accent" />
    </Avatar>
  );
  return (
    <>
      <Linha
        abre
        inicio={quadrado('link')}
        title={t('atletas.linkedAthletes')}
        subtitle={t('atletas.linkedAthletesSub')}
        onPress={() => abrir('atletas-ligados')}
      />
      <Linha
        abre
        inicio={quadrado('trending-up')}
        title={t('atletas.devDashboard')}
        subtitle={t('atletas.devDashboardSub')}
        onPress={() => abrir('desenvolvimento')}
      />
    </>
  );
}
