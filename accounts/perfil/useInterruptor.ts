import { useState } from 'react';
import { criarTurno } from '@/data/criarTurno';
import type { Auth } from '@/data/tipos';
import { textoDaFalha } from '@/shell/falha';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';

/**
 * A switch whose state the server keeps: it moves at once, and goes back when the server refuses. The action only
 * queues the change, so no press is dropped while another is on its way: what was just made public by mistake must be
 * taken back.
 */
export function useInterruptor(guardado: boolean, guardar: (auth: Auth, valor: boolean) => Promise<void>) {
  const { t } = useI18n();
  const [pedido, setPedido] = useState<boolean>();
  const [naVez] = useState(criarTurno);

  const mudar = useAcao(async (auth, valor: boolean) => {
    setPedido(valor);
    void naVez(() =>
      guardar(auth, valor)
        .catch((erro) => appAlert(t('perfil.naoFoiPossivel'), textoDaFalha(erro) || t('perfil.tentaDeNovo')))
        .then(() => setPedido((atual) => (atual === valor ? undefined : atual))),
    );
  });
  return { value: pedido ?? guardado, onValueChange: mudar.fazer };
}
