import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { Fila, Ligacao, Mensagem } from '@/ui';

/** Why nobody got into a room. Whoever has no account is led to it. */
export function ErroDaSala({ texto }: { texto: string | null }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const semLogin = useLogin() === null;
  if (!texto) return null;
  return (
    <Fila quebra entre>
      <Mensagem texto={texto} />
      {semLogin && <Ligacao label={t('common.goAccount')} onPress={() => abrir('conta')} />}
    </Fila>
  );
}
