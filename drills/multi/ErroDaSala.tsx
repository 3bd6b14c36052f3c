import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { Fila, Ligacao, Mensagem } from '@/ui';

/** Why nobody got into a room. Whoever has no account is led to it. */
export function ErroDaSala({ texto }: { texto: string | null }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const semSessao = useSessao() === null;
  if (!texto) return null;
  return (
    <Fila quebra entre>
      <Mensagem texto={texto} />
      {semSessao && <Ligacao label={t('common.goAccount')} onPress={() => abrir('conta')} />}
    </Fila>
  );
}
