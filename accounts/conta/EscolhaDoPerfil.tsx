import { useI18n } from '@/shell/i18n';
import { Escolha, Pilha, Text } from '@/ui';
import { notaDoRegisto, OPCOES_REGISTO, type OpcaoRegisto } from '../perfis';

interface Props {
  value: OpcaoRegisto | null;
  onChange: (opcao: OpcaoRegisto) => void;
}

/** What somebody can sign up as in this edition, and what the choice means. */
export function EscolhaDoPerfil({ value, onChange }: Props) {
  const { t } = useI18n();
  return (
    <Pilha>
      <Escolha
        legenda
        label={t('conta.perfilLabel')}
        opcoes={OPCOES_REGISTO.map(({ id, label }) => ({ value: id, label }))}
        value={value?.id}
        onChange={(id) => {
          const opcao = OPCOES_REGISTO.find((esta) => esta.id === id);
          if (opcao) onChange(opcao);
        }}
      />
      {value && (
        <Text letra="detalhe" style={{ fontStyle: 'italic' }}>
          {t(notaDoRegisto(value))}
        </Text>
      )}
    </Pilha>
  );
}
