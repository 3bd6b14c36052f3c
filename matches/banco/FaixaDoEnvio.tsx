import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { Cartao, Pilha, Text } from '@/ui';
import type { VistaDoBanco } from './criarVista';
import { porEnviar } from './fila';
import { aSeguir } from './golo';

interface Props {
  vista: VistaDoBanco;
  /** Leaves the room to another line, unless records may be lost. */
  soGrave: boolean;
}

/**
 * Says how many records wait to be sent, and why. The line stands below what scrolls: always in sight, and coming or
 * going with each record it moves no button from under the finger.
 */
export function FaixaDoEnvio({ vista, soGrave }: Props) {
  const { t } = useI18n();
  const semLogin = useLogin() === null;
  const { entrave, porGuardar, fila, golo } = vista;
  // While nothing is wrong, a goal that waits for its assist is no news.
  const n = porEnviar(vista.ficha?.eventos ?? [], entrave || porGuardar ? fila : aSeguir(fila, golo));
  const recusa = entrave?.tipo === 'recusa' ? entrave.texto : null;
  const impedimento = semLogin ? t('common.semLogin') : recusa;

  const linhas: string[] = [];
  // After a failed write nothing may promise that the records are safe.
  if (porGuardar) linhas.push(t('banco.naoGuardado', { n }), impedimento ?? '');
  else if (impedimento !== null) linhas.push(`${impedimento} ${t('banco.filaGuardada', { n })}`);
  else if (entrave?.tipo === 'rede') linhas.push(t('banco.semRede', { n }));
  else if (n > 0) linhas.push(t('banco.aEnviar', { n }));
  const texto = linhas.join(' ').trim();
  const grave = porGuardar || impedimento !== null;
  const cor = grave ? 'mau' : entrave ? 'aviso' : 'info';

  return (
    <Pilha role="status" aria-live="polite">
      {!!texto && (grave || !soGrave) && (
        <Cartao tinta cor={cor} gap={2} style={{ marginTop: 8, paddingVertical: 8, paddingHorizontal: 12 }}>
          <Text letra="nota" peso={700} cor="text">
            {texto}
          </Text>
          {n > 0 && <Text letra="detalhe">{t('banco.soAberto')}</Text>}
        </Cartao>
      )}
    </Pilha>
  );
}
