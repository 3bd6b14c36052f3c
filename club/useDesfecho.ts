import { useState } from 'react';
import { useI18n } from '@/shell/i18n';

export interface Desfecho {
  erro: string | null;
  aviso: string | null;
  /** Says that an action went well, in place of whatever the lines said. */
  conseguiu: (aviso: string | null) => void;
  /** Says that an action went well, and leaves the error line as it is. */
  avisar: (aviso: string) => void;
  falhar: (erro: string) => void;
  /** The options of a `useAcao` whose failure goes to the error line. */
  naLinha: { emLinha: (erro: string) => void; semLogin: string };
}

/** The error line and the notice line that all actions of a screen share; `LinhasDoDesfecho` shows them. */
export function useDesfecho(): Desfecho {
  const { t } = useI18n();
  const [linhas, setLinhas] = useState<Pick<Desfecho, 'erro' | 'aviso'>>({ erro: null, aviso: null });
  const falhar = (erro: string) => setLinhas({ erro, aviso: null });
  return {
    ...linhas,
    conseguiu: (aviso) => setLinhas({ erro: null, aviso }),
    avisar: (aviso) => setLinhas(({ erro }) => ({ erro, aviso })),
    falhar,
    naLinha: { emLinha: falhar, semLogin: t('clube.semLogin') },
  };
}
