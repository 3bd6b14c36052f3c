import { useI18n } from '@/shell/i18n';
import { Fila, Input, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import type { PerfilDaConta } from './usePerfilDaConta';

/** The personal details to change, but for the e-mail. */
export function EditarDados({ perfil }: { perfil: PerfilDaConta }) {
  const { t } = useI18n();
  const { campos, escrever, fazer, aFazer, desistir } = perfil;
  return (
    <Pilha gap={10}>
      <Input
        placeholder={t('perfilTreinador.nome')}
        value={campos.nome}
        onChangeText={(nome) => escrever({ nome })}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Input
        placeholder={t('perfilTreinador.telefone')}
        value={campos.telefone}
        onChangeText={(telefone) => escrever({ telefone })}
        autoComplete="tel"
        inputMode="tel"
      />
      <Input
        placeholder={t('perfilTreinador.clubeContexto')}
        value={campos.clube}
        onChangeText={(clube) => escrever({ clube })}
        autoCapitalize="words"
      />
      <Text letra="detalhe" style={{ fontStyle: 'italic' }}>
        {t('perfilTreinador.emailHint')}
      </Text>
      <Fila gap={10}>
        <Pilha style={{ flex: 1 }}>
          <PrimaryButton label={t('common.save')} aFazer={aFazer} onPress={() => fazer('Guardar')} />
        </Pilha>
        <Pilha style={{ flex: 1 }}>
          <SecondaryButton label={t('common.cancel')} disabled={aFazer} onPress={desistir} />
        </Pilha>
      </Fila>
    </Pilha>
  );
}
