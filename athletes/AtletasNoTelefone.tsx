import { useState } from 'react';
import { View } from 'react-native';
import { CURRENT_ATLETA_KEY, createAtleta, getSetting, listAtletas, setSetting } from '@/data/store';
import type { Atleta } from '@/data/tipos';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { appAlert, BackHeader, Badge, Icon, Input, Label, PrimaryButton, Screen, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { DatePicker } from '@/ui/DatePicker';

const NASCIMENTO_INICIAL = '2014-01-01';

async function lerPlantel() {
  const [atletas, atual] = await Promise.all([listAtletas(), getSetting(CURRENT_ATLETA_KEY)]);
  return { atletas, atual };
}

/** The athletes kept on this phone, with or without an account, and whose results the drills record. */
export function AtletasNoTelefone() {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const { dados, recarregar } = useCarregarLocal(['plantel'], lerPlantel);
  const [nome, setNome] = useState('');
  const [dataNascimento, setDataNascimento] = useState(NASCIMENTO_INICIAL);

  const escolher = useAcaoLocal(async (atleta: Atleta) => {
    await setSetting(CURRENT_ATLETA_KEY, atleta.id);
    void recarregar();
  });
  const adicionar = useAcaoLocal(async () => {
    if (!nome.trim()) return appAlert(t('atletasNoTelefone.faltaNome'), t('atletasNoTelefone.faltaNomeTxt'));
    const novo = await createAtleta({ nome, dataNascimento });
    if (!dados?.atual) await setSetting(CURRENT_ATLETA_KEY, novo.id);
    // What was typed meanwhile is the next athlete's.
    setNome((escrito) => (escrito === nome ? '' : escrito));
    setDataNascimento(NASCIMENTO_INICIAL);
    void recarregar();
  });

  return (
    <Screen>
      <BackHeader title={t('atletasNoTelefone.titulo')} />
      <Text style={{ fontSize: 13, color: tokens.textMuted, marginBottom: 14 }}>{t('atletasNoTelefone.explica')}</Text>
      <View style={{ gap: 8 }}>
        {dados?.atletas.map((atleta) => (
          <LinhaDoAtleta
            key={atleta.id}
            atleta={atleta}
            atual={atleta.id === dados.atual}
            onPress={() => escolher.fazer(atleta)}
          />
        ))}
        {dados?.atletas.length === 0 && (
          <Text style={{ fontSize: 13, color: tokens.textMuted }}>{t('atletasNoTelefone.vazio')}</Text>
        )}
      </View>

      <Text accessibilityRole="header" style={{ fontSize: 15, fontWeight: '800', color: tokens.text, marginTop: 28 }}>
        {t('atletasNoTelefone.novo')}
      </Text>
      <View style={{ gap: 14, marginTop: 12 }}>
        <View>
          <Label>{t('atletasNoTelefone.nome')}</Label>
          <Input value={nome} onChangeText={setNome} aria-label={t('atletasNoTelefone.nome')} autoCapitalize="words" />
        </View>
        <View>
          <Label>{t('atletasNoTelefone.nascimento')}</Label>
          <DatePicker value={dataNascimento} onChange={setDataNascimento} />
        </View>
        <PrimaryButton label={t('atletasNoTelefone.adicionar')} icon="plus" onPress={adicionar.fazer} />
      </View>
    </Screen>
  );
}

function LinhaDoAtleta({ atleta, atual, onPress }: { atleta: Atleta; atual: boolean; onPress: () => void }) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  return (
    <Toque
      role="radio"
      aria-checked={atual}
      aria-label={t('atletasNoTelefone.escolher', { nome: atleta.nome })}
      onPress={onPress}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 12,
        minHeight: 56,
        padding: 12,
        borderRadius: 14,
        borderWidth: 1,
        borderColor: atual ? tokens.accent : tokens.line,
        backgroundColor: cores.cartao,
      }}
    >
      <Icon name={atual ? 'circle-check' : 'user'} size={20} color={atual ? tokens.accent : tokens.textMuted} />
      <View style={{ flex: 1 }}>
        <Text style={{ fontSize: 14, fontWeight: '700', color: tokens.text }}>{atleta.nome}</Text>
        <Text style={{ fontSize: 12, color: tokens.textMuted }}>{`${atleta.escalao} · ${atleta.dataNascimento}`}</Text>
      </View>
      {atual && <Badge label={t('atletasNoTelefone.atual')} />}
    </Toque>
  );
}
