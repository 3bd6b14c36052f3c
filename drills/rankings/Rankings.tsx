import { useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { deleteResultadosByLevel, topByDrill } from '@/data/store';
import type { Resultado } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useParametros } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { appAlert, BackHeader, Icon, Label, Screen, Text } from '@/ui';
import { dataLocal } from '@/ui/datas';
import { Toque } from '@/ui/Toque';
import type { Drill } from '../catalogo';
import { SPEED_LEVELS, TARGET_MODES } from '../niveis';
import { useFundoDaCaixa } from '../solo/pecas';
import { Chips } from './Chips';
import { lerEscolha } from './escolha';
import { FiltroDeDrill } from './FiltroDeDrill';

/** On a lower screen the filter would leave no room for the list, so it scrolls with it. */
const ALTURA_PARA_FILTRO_FIXO = 700;

/** The 100 best results on this phone, of one drill at one level. */
export function Rankings() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const parametros = useParametros('rankings');
  const [escolha, mudar] = useState(() => lerEscolha(parametros));
  const { drill, nivel, speed, modo } = escolha;
  const levelId = drill.levels[nivel]?.id ?? '';
  const targetMode = TARGET_MODES[modo]?.id ?? 'temporizado';
  const { dados, estado, recarregar } = useCarregarLocal(
    ['top', drill.id, levelId, drill.order, speed, targetMode],
    () => topByDrill({ drill: drill.id, levelId, order: drill.order, speed, targetMode, limit: 100 }),
  );

  const tabela = { drill: drill.short, level: drill.levels[nivel]?.label ?? '' };
  const { fazer: limpar } = useAcaoLocal(async () => {
    await deleteResultadosByLevel(drill.id, levelId);
    void recarregar();
  });
  const perguntar = () =>
    appAlert(t('rankings.clearTitle'), t('rankings.clearBody', tabela), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('rankings.del'), style: 'destructive', onPress: () => void limpar() },
    ]);

  const { height } = useWindowDimensions();
  const baixo = height < ALTURA_PARA_FILTRO_FIXO;
  const filtro = (
    <>
      <FiltroDeDrill textos="rankings" escolha={escolha} mudar={mudar}>
        {drill.id === 'pose' && (
          <View style={{ gap: 6, marginTop: 10 }}>
            <Label style={{ marginBottom: 0 }}>{t('rankings.filterSpeed')}</Label>
            <Chips
              items={SPEED_LEVELS.map((s) => s.label)}
              activeIndex={speed}
              onSelect={(i) => mudar({ ...escolha, speed: i })}
            />
            <Chips
              items={TARGET_MODES.map((m) => m.label)}
              activeIndex={modo}
              onSelect={(i) => mudar({ ...escolha, modo: i })}
            />
          </View>
        )}
      </FiltroDeDrill>
      <Toque onPress={perguntar} style={estilos.limpar}>
        <Icon name="trash" size={15} color={tokens.danger} />
        <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: 12, fontWeight: 600, color: tokens.danger }}>
          {t('rankings.clearBtn', tabela)}
        </Text>
      </Toque>
    </>
  );
  return (
    <Screen scroll={false}>
      <BackHeader title={t('rankings.title')} />
      {!baixo && filtro}
      <FlatList
        style={{ flex: 1 }}
        data={dados}
        ListHeaderComponent={baixo ? filtro : null}
        keyExtractor={(linha) => linha.id}
        renderItem={({ item, index }) => <Linha linha={item} lugar={index + 1} drill={drill} />}
        ListEmptyComponent={
          estado === 'pronto' ? (
            <Text style={[estilos.vazio, { color: tokens.textMuted }]}>{t('rankings.empty', tabela)}</Text>
          ) : null
        }
      />
    </Screen>
  );
}

function Linha({ linha, lugar, drill }: { linha: Resultado; lugar: number; drill: Drill }) {
  const { tokens } = useTheme();
  const fundo = useFundoDaCaixa();
  const [quadrado, numero] = {
    1: [tokens.accent, tokens.onAccent],
    2: ['#C9CED6', '#20242A'],
    3: ['#CD9160', '#241608'],
  }[lugar] ?? [fundo, tokens.textMuted];
  return (
    <View style={[estilos.linha, { borderBottomColor: tokens.line }]}>
      <View style={[estilos.lugar, { backgroundColor: quadrado }]}>
        <Text style={{ fontSize: 12, fontWeight: 700, color: numero }}>{lugar}</Text>
      </View>
      <View style={{ flex: 1 }}>
        <Text numberOfLines={1} style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>
          {linha.atletaNome}
        </Text>
        <Text numberOfLines={1} style={{ fontSize: 11, color: tokens.textMuted }}>
          {`${drill.rowSubtitle(linha)} · ${dataLocal(linha.createdAt)}`}
        </Text>
      </View>
      <Text style={{ fontSize: 16, fontWeight: 700, color: tokens.accent }}>{drill.scoreText(linha.pontos)}</Text>
    </View>
  );
}

const estilos = StyleSheet.create({
  limpar: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 8, marginBottom: 4 },
  vazio: { fontSize: 13, textAlign: 'center', paddingVertical: 32 },
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  lugar: {
    minWidth: 28,
    height: 28,
    paddingHorizontal: 4,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
