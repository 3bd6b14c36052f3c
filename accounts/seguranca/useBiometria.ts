import { ativarBiometria, biometriaAtiva, biometriaDisponivel, desativarBiometria } from '@/shell/bloqueio';
import { useCarregarLocal } from '@/shell/carregar';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert } from '@/ui';

const ler = async () => ({ disponivel: await biometriaDisponivel(), ativa: await biometriaAtiva() });

export function useBiometria() {
  const { t } = useI18n();
  const carga = useCarregarLocal(['bloqueio'], ler);
  const alternar = useAcaoLocal(
    async (ligar: boolean) => {
      if (!ligar) await desativarBiometria();
      else if (!(await ativarBiometria())) appAlert(t('seguranca.bioFailTitle'), t('seguranca.bioFailBody'));
      await carga.recarregar();
    },
    { titulo: t('seguranca.failTitle'), semMensagem: t('seguranca.failBody') },
  );
  return { carga, alternar };
}
export type Bloqueio = ReturnType<typeof useBiometria>;
