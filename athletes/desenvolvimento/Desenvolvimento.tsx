import { useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import {
  Aviso,
  BackHeader,
  Carregado,
  Cartao,
  Escolha,
  Espera,
  FalhaAoRecarregar,
  Fila,
  Label,
  Lista,
  Pilha,
  Screen,
  SemRegistos,
  Text,
} from '@/ui';
import { useProtegerEcra } from '@/ui/useProtegerEcra';
import { Nota, Privado } from '../Nota';
import { EscolhaDaMetrica } from './EscolhaDaMetrica';
import { LinhaComparada } from './LinhaComparada';
import { type AtletaMedido, comparar, fmtIntervalo, fmtMedia, type Metrica } from './metricas';
import { PLANTEL, useGrupo } from './useGrupo';

/** The coach's private comparison of the squad's bodies, or a team's, by one metric at a time. */
export function Desenvolvimento() {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  useProtegerEcra();
  const { carga, equipas, grupo, escolher, atletas, aEsperaDosMembros } = useGrupo();
  const [metrica, setMetrica] = useState<Metrica>('altura');
  const grupos = [
    { value: PLANTEL, label: t('desenvolvimento.squad') },
    ...equipas.map(({ routeId, name }) => ({ value: routeId, label: name })),
  ];
  const equipa = equipas.find(({ routeId }) => routeId === grupo);
  const juntar = equipa
    ? { label: equipa.name, onPress: () => abrir('equipa', { id: equipa.routeId, name: equipa.name }) }
    : { label: t('atletas.title'), onPress: () => abrir('atletas') };
  const vazio = t(equipa ? 'desenvolvimento.emptyTeam' : 'desenvolvimento.emptySquad');
  const semAtletas = aEsperaDosMembros ? (
    <Espera />
  ) : (
    <SemRegistos>
      <Aviso texto={vazio} botao={juntar} />
    </SemRegistos>
  );
  return (
    <Screen scroll={false}>
      <BackHeader title={t('desenvolvimento.title')} />
      <Pilha gap={12} style={{ marginBottom: 12 }}>
        <Escolha
          legenda
          suave
          desliza
          label={t('desenvolvimento.groupLabel')}
          opcoes={grupos}
          value={grupo}
          onChange={escolher}
        />
        <EscolhaDaMetrica value={metrica} onChange={setMetrica} />
        {carga.dados && <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />}
      </Pilha>
      <Carregado carga={carga}>
        {/* Another group or metric is another ranking, and starts at its top. */}
        {() =>
          atletas.length ? <Comparacao key={`${grupo} ${metrica}`} atletas={atletas} metrica={metrica} /> : semAtletas
        }
      </Carregado>
    </Screen>
  );
}

function Comparacao({ atletas, metrica }: { atletas: AtletaMedido[]; metrica: Metrica }) {
  const { t } = useI18n();
  const { linhas, resumo } = comparar(atletas, metrica, t);
  const deMaturacao = metrica === 'maturacao';
  const order = t(deMaturacao ? 'desenvolvimento.maturationOrder' : 'desenvolvimento.sizeOrder');
  return (
    <Lista
      data={linhas}
      keyExtractor={({ atleta }) => atleta.id}
      renderItem={({ item, index }) => (
        <LinhaComparada linha={item} metrica={metrica} resumo={resumo} primeira={index === 0} />
      )}
      topo={
        <Pilha gap={14}>
          {resumo && (
            <Fila testID="resumo-da-comparacao" quebra>
              <Summ v={fmtMedia(metrica, resumo)} k={t('desenvolvimento.statAvg')} />
              <Summ v={fmtIntervalo(metrica, resumo, t)} k={t('desenvolvimento.statRange')} />
              <Summ v={`${resumo.n} / ${linhas.length}`} k={t('desenvolvimento.statWithData')} />
            </Fila>
          )}
          <Label>{t('desenvolvimento.byAthlete', { order })}</Label>
        </Pilha>
      }
      fundo={
        <Pilha gap={12} style={{ marginTop: 4 }}>
          {deMaturacao && <Nota texto={t('desenvolvimento.maturationHint')} />}
          <Privado texto={t('desenvolvimento.fenceNote')} />
        </Pilha>
      }
      initialNumToRender={8}
      windowSize={5}
    />
  );
}

function Summ({ v, k }: { v: string; k: string }) {
  return (
    <Cartao gap={2} style={{ flexGrow: 1, alignItems: 'center', paddingVertical: 12, paddingHorizontal: 8 }}>
      <Text letra="titulo" peso={800}>
        {v}
      </Text>
      <Text letra="miudo">{k}</Text>
    </Cartao>
  );
}
