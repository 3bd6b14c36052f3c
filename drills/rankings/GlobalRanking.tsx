import { useState } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { apiGlobalRanking, type GlobalRankingRow, rankingEmblemaUrl, rankingPhotoUrl } from '@/data/api';
import { useCarregar } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { useTheme } from '@/shell/tema';
import { BackHeader, FotoComToken, PrimaryButton, Screen, Text } from '@/ui';
import { iniciais } from '@/ui/iniciais';
import type { Drill } from '../catalogo';
import { lerEscolha } from './escolha';
import { FiltroDeDrill } from './FiltroDeDrill';

/** The best score of each athlete over all accounts, for one drill at one level. */
export function GlobalRanking() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { abrir } = useNavegar();
  const parametros = useParametros('global');
  const [escolha, mudar] = useState(() => lerEscolha(parametros));
  const { drill, nivel } = escolha;
  const levelId = drill.levels[nivel]?.id ?? '';
  const carga = useCarregar(['rankingGlobal', drill.id, levelId, drill.order], async ({ token }) => {
    const { rows } = await apiGlobalRanking(token, drill.id, levelId, drill.order);
    return { token, linhas: rows ?? [] };
  });

  return (
    <Screen scroll={false}>
      <BackHeader title={t('global.title')} />
      <FiltroDeDrill textos="global" escolha={escolha} mudar={mudar} />
      {carga.estado === 'semSessao' ? (
        <Aviso texto={t('global.noauth')} botao={t('global.goAccount')} onPress={() => abrir('conta')} />
      ) : carga.estado === 'carregar' || (carga.estado === 'erro' && carga.aRecarregar) ? (
        <ActivityIndicator color={tokens.accent} style={{ marginTop: 40 }} />
      ) : carga.estado === 'erro' ? (
        <Aviso
          texto={carga.erro ?? t('global.loadFail')}
          botao={t('common.retry')}
          onPress={() => void carga.recarregar()}
        />
      ) : (
        <FlatList
          style={{ flex: 1 }}
          data={carga.dados?.linhas}
          keyExtractor={(_, i) => String(i)}
          renderItem={({ item, index }) => (
            <Linha linha={item} lugar={index + 1} drill={drill} token={carga.dados?.token ?? ''} />
          )}
          ListEmptyComponent={
            <Text style={[estilos.aviso, { color: tokens.textMuted }]}>
              {t('global.empty', { drill: drill.short, level: drill.levels[nivel]?.label ?? '' })}
            </Text>
          }
        />
      )}
    </Screen>
  );
}

function Aviso({ texto, botao, onPress }: { texto: string; botao: string; onPress: () => void }) {
  const { tokens } = useTheme();
  return (
    <View>
      <Text style={[estilos.aviso, { color: tokens.textMuted }]}>{texto}</Text>
      <PrimaryButton label={botao} onPress={onPress} />
    </View>
  );
}

interface LinhaProps {
  linha: GlobalRankingRow;
  lugar: number;
  drill: Drill;
  token: string;
}

function Linha({ linha, lugar, drill, token }: LinhaProps) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { nome_publico, escalao, clube, emblema_ref, tentativas, best } = linha;
  return (
    <View style={[estilos.linha, { borderBottomColor: tokens.line }]}>
      <Text style={[estilos.lugar, { color: tokens.textMuted }]}>{lugar > 3 ? lugar : ''}</Text>
      <Retrato linha={linha} lugar={lugar} token={token} />
      <View style={{ flex: 1 }}>
        <Text numberOfLines={1} style={{ fontSize: 14, fontWeight: 600, color: tokens.text }}>
          {nome_publico}
        </Text>
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
          {(escalao || !clube) && (
            <Text numberOfLines={1} style={[estilos.pequeno, { flexShrink: 0, color: tokens.textMuted }]}>
              {escalao || `${tentativas} ${t(tentativas === 1 ? 'global.record' : 'global.records')}`}
              {clube && ' ·'}
            </Text>
          )}
          {clube && emblema_ref && (
            <FotoComToken uri={rankingEmblemaUrl(emblema_ref)} token={token} style={estilos.emblema} />
          )}
          {clube && (
            <Text numberOfLines={1} style={[estilos.pequeno, { flexShrink: 1, color: tokens.textMuted }]}>
              {clube}
            </Text>
          )}
        </View>
      </View>
      <Text style={{ fontSize: 16, fontWeight: 700, color: tokens.accent }}>{drill.scoreText(best)}</Text>
    </View>
  );
}

const MEDALHAS = [
  { fundo: '#E6C57C', numero: '#241E0C' },
  { fundo: '#C9CED6', numero: '#20242A' },
  { fundo: '#CD9160', numero: '#241608' },
];

/** The photo where it is public, else the initials; the first three places carry their medal. */
function Retrato({ linha, lugar, token }: Omit<LinhaProps, 'drill'>) {
  const { tokens, theme } = useTheme();
  const medalha = MEDALHAS[lugar - 1];
  return (
    <View>
      {linha.foto_ref ? (
        <FotoComToken uri={rankingPhotoUrl(linha.foto_ref)} token={token} style={estilos.disco} />
      ) : (
        <View style={[estilos.disco, { backgroundColor: tokens.accentSoft }]}>
          <Text style={{ fontSize: 13, fontWeight: 700, color: tokens.accent }}>{iniciais(linha.nome_publico)}</Text>
        </View>
      )}
      {medalha && (
        <View
          style={[
            estilos.medalha,
            { backgroundColor: medalha.fundo, borderColor: theme === 'dark' ? '#0E1610' : '#FFFFFF' },
          ]}
        >
          <Text style={{ fontSize: 9, fontWeight: 800, color: medalha.numero }}>{lugar}</Text>
        </View>
      )}
    </View>
  );
}

const estilos = StyleSheet.create({
  aviso: { fontSize: 13, lineHeight: 20, textAlign: 'center', paddingVertical: 28 },
  linha: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 11,
    paddingVertical: 9,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  lugar: { width: 22, fontSize: 12, fontWeight: 600, textAlign: 'center' },
  pequeno: { fontSize: 11 },
  emblema: { width: 14, height: 14, borderRadius: 4 },
  disco: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  medalha: {
    position: 'absolute',
    right: -4,
    bottom: -3,
    width: 18,
    height: 18,
    borderWidth: 2,
    borderRadius: 9,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
