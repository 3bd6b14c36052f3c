import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, confirmar, PrimaryButton } from '@/ui';
import type { BancoDoJogo } from './criarBanco';

export function FecharFicha({ banco, duracao }: { banco: BancoDoJogo; duracao: number }) {
  const { t } = useI18n();
  const fechar = useAcaoLocal(
    async () => {
      if (await banco.fechar(duracao)) appAlert(t('banco.fechada'), t('banco.fechadaCorpo'));
    },
    { titulo: t('banco.naoFechou') },
  );
  const perguntar = () =>
    confirmar(t('banco.fecharTitulo'), t('banco.fecharCorpo'), {
      label: t('banco.fechar'),
      style: 'default',
      onPress: fechar.fazer,
    });
  return <PrimaryButton label={t('banco.fechar')} aFazer={fechar.aFazer} onPress={perguntar} />;
}
