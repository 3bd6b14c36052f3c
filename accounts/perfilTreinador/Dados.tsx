import type { User } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { Cartao, Pilha, Text } from '@/ui';

/** The personal details to read. */
export function Dados({ user }: { user?: User }) {
  const { t } = useI18n();
  const linhas = [
    [t('perfilTreinador.nome'), user?.nome],
    [t('perfilTreinador.email'), user?.email],
    [t('perfilTreinador.telefone'), user?.telefone],
    [t('perfilTreinador.clubeContexto'), user?.clube],
  ] as const;
  return (
    <Cartao gap={14}>
      {linhas.map(([label, valor]) => (
        <Pilha key={label} gap={2}>
          <Text letra="miudo">{label}</Text>
          <Text letra="forte">{valor || '—'}</Text>
        </Pilha>
      ))}
    </Cartao>
  );
}
