import type { DadosDoJogo } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useAgora } from '@/shell/useAgora';
import { appAlert, confirmar, PrimaryButton } from '@/ui';
import { porChegar } from '../registos/jogo';
import type { BancoDoJogo } from './criarBanco';

export function FecharFicha({ banco, jogo, duracao }: { banco: BancoDoJogo; jogo: DadosDoJogo; duracao: number }) {
  const { t } = useI18n();
  const agora = useAgora();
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
  if (porChegar(jogo, agora)) return null;
  return <PrimaryButton label={t('banco.fechar')} aFazer={fechar.aFazer} onPress={perguntar} />;
}
