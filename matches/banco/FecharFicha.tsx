import { useState } from 'react';
import type { DadosDoJogo } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useAgora } from '@/shell/useAgora';
import { appAlert, Campo, confirmar, Pilha, PrimaryButton, Text } from '@/ui';
import { DURACAO, porChegar } from '../registos/jogo';
import { soDigitos } from '../soDigitos';
import type { BancoDoJogo } from './criarBanco';
import { DESCONTOS, minutoDoRelogio, type RelogioDeJogo } from './relogio';
import { useInstante } from './useInstante';

interface Props {
  banco: BancoDoJogo;
  jogo: DadosDoJogo;
  relogio: RelogioDeJogo;
  duracao: number;
  /** The latest recorded minute. */
  ultimo: number;
}

export function FecharFicha({ banco, jogo, relogio, duracao, ultimo }: Props) {
  const { t } = useI18n();
  const hoje = useAgora();
  const agora = useInstante(relogio);
  const [escrita, setEscrita] = useState<string | null>(null);
  // A match that runs a little over its usual length isn't a longer one: added time counts for nobody.
  const prolongado = Math.max(ultimo, minutoDoRelogio(relogio, agora, duracao)) > duracao + DESCONTOS;
  const passou = prolongado || ultimo > duracao;
  const campo = escrita ?? (prolongado ? '' : String(duracao));
  const minutos = passou ? Number(campo) : duracao;
  const fechar = useAcaoLocal(
    async () => {
      const fechou = await banco.fechar(duracao, minutos === duracao ? undefined : minutos);
      if (fechou) appAlert(t('banco.fechada'), t('banco.fechadaCorpo'));
    },
    { titulo: t('banco.naoFechou') },
  );
  const perguntar = () => {
    if (minutos < DURACAO.min || minutos > DURACAO.max) {
      return appAlert(t('banco.naoFechou'), t('banco.duracaoFora', DURACAO));
    }
    confirmar(t('banco.fecharTitulo'), `${t('banco.fecharDuracao', { n: minutos })}\n\n${t('banco.fecharCorpo')}`, {
      label: t('banco.fechar'),
      style: 'default',
      onPress: fechar.fazer,
    });
  };
  if (porChegar(jogo, hoje)) return null;
  return (
    <Pilha>
      {passou && (
        <>
          <Text letra="nota">{t('banco.passouDaDuracao', { n: duracao })}</Text>
          <Campo
            label={t('banco.duracao')}
            inputMode="numeric"
            value={campo}
            onChangeText={(texto) => setEscrita(soDigitos(texto, 3))}
          />
        </>
      )}
      <PrimaryButton label={t('banco.fechar')} aFazer={fechar.aFazer} onPress={perguntar} />
    </Pilha>
  );
}
