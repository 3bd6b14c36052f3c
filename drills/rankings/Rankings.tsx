/*
 * Shows the ranking stored on this phone and lets the user clear it. The filter starts from the
 * screen's parameters and then lives in the state; each change of it gives a new loading key for
 * `topByDrill`. Clearing runs in a fixed order: the question, the removal, then a reload of the
 * same table. The filter and the clear link are built once, then placed above the list or inside
 * it, depending on the window's height.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { limparRanking, topByDrill } from '@/data/store';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import {
  Aviso,
  BackHeader,
  Carregado,
  confirmar,
  Ligacao,
  Linha,
  Lista,
  Screen,
  SemRegistos,
  Separador,
  Text,
} from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { porPontos } from '@/ui/porPontos';
import { semPartir } from '@/ui/semPartir';
import { TARGET_MODES } from '../niveis';
import { FiltroDeDrill } from './FiltroDeDrill';
import { lerFiltro, nivelDe } from './filtro';
import { LugarLocal } from './LugarLocal';

/** On a lower screen the filter would leave no room for the list, so it scrolls with it. */
const ALTURA_PARA_FILTRO_FIXO = 700;

/** The 100 best results on this phone, of one drill at one level. */
export function Rankings() {
  const { t } = useI18n();
  const parametros = useParametros('rankings');
  // The hook follows the window, so turning the phone may move the filter: a height of 699 puts it
  // in the list, 700 keeps it fixed above.
  const baixo = useWindowDimensions().height < ALTURA_PARA_FILTRO_FIXO;
  const [filtro, mudar] = useState(() => lerFiltro(parametros));
  const { drill, speed } = filtro;
  const nivel = nivelDe(filtro);
  // The filter holds a place, but the store wants the mode's id. A place outside the list reads as
  // 'temporizado'.
  const targetMode = TARGET_MODES[filtro.modo]?.id ?? 'temporizado';
  // Speed and target mode enter the key and the query for every drill, although their choices are
  // shown for 'pose' alone.
  const carga = useCarregarLocal(['top', drill.id, nivel.id, drill.order, speed, targetMode], () =>
    topByDrill({ drill: drill.id, levelId: nivel.id, order: drill.order, speed, targetMode, limit: 100 }),
  );

  const tabela = { drill: drill.short, level: nivel.label };
  // The removal gets the drill and the level, but neither speed nor mode. It is awaited so that
  // the reload reads the table after it; the reload itself isn't waited for.
  const limpar = useAcaoLocal(async () => {
    await limparRanking(drill.id, nivel.id);
    void carga.recarregar();
  });
  // Nothing is removed by the press on the link itself: `limpar.fazer` is only handed over as the
  // action of the confirmation.
  const perguntar = () =>
    confirmar(t('rankings.clearTitle'), t('rankings.clearBody', tabela), {
      label: t('rankings.clear'),
      onPress: limpar.fazer,
    });

  const topo = (
    <>
      <FiltroDeDrill textos="rankings" filtro={filtro} mudar={mudar} comVelocidade={drill.id === 'pose'} />
      <Ligacao
        icon="trash"
        cor="danger"
        label={t('rankings.clearBtn', tabela)}
        onPress={perguntar}
        style={{ marginBottom: 8 }}
      />
    </>
  );
  // `dados` may be undefined, hence the `?.`. The list's empty slot holds `Carregado`, so that the
  // state of the loading is handled there and the "no results" text is one outcome of it. Places
  // are counted after the `semToque` filter, so they have no gaps.
  return (
    <Screen scroll={false}>
      <BackHeader title={t('rankings.title')} />
      {!baixo && topo}
      <Lista
        data={carga.dados?.filter(({ pontos }) => !drill.semToque(pontos))}
        renderItem={({ item, index }) => (
          <Linha
            simples
            title={item.atletaNome}
            subtitle={semPartir(porPontos(drill.rowSubtitle(item), diaMesAno(item.createdAt)))}
            inicio={<LugarLocal lugar={index + 1} />}
            fim={
              <Text letra="titulo" cor="accent">
                {drill.scoreText(item.pontos)}
              </Text>
            }
            style={{ paddingVertical: 2 }}
          />
        )}
        ItemSeparatorComponent={Separador}
        topo={baixo && topo}
        vazio={
          <Carregado carga={carga} espera={null}>
            {() => (
              <SemRegistos>
                <Aviso texto={t('rankings.empty', tabela)} />
              </SemRegistos>
            )}
          </Carregado>
        }
      />
    </Screen>
  );
}
