import { useState } from 'react';
import type { DadosDoJogo } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useAgora } from '@/shell/useAgora';
import { appAlert, Campo, Pilha, PrimaryButton, Text } from '@/ui';
import { ausentesNoOnze } from '../registos/ausentesNoOnze';
import { DURACAO, porChegar } from '../registos/jogo';
import { soDigitos } from '../soDigitos';
import type { BancoDoJogo } from './criarBanco';
import { temOnze } from './quadroDoJogo';
import { DESCONTOS } from './relogio';

interface Props {
  banco: BancoDoJogo;
  jogo: DadosDoJogo;
  duracao: number;
  /** The latest recorded minute. */
  ultimo: number;
}

export function FecharFicha({ banco, jogo, duracao, ultimo }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const hoje = useAgora();
  const [escrita, setEscrita] = useState<string | null>(null);
  // Only what was recorded can mean extra time: the clock runs on until somebody thinks of it.
  const passou = ultimo > duracao;
  // A match that runs a little over its usual length isn't a longer one: added time counts for nobody.
  const campo = escrita ?? (ultimo > duracao + DESCONTOS ? '' : String(duracao));
  const minutos = passou ? Number(campo) : duracao;
  const fechar = useAcaoLocal(
    async () => {
      const fechou = await banco.fechar(duracao, minutos === duracao ? undefined : minutos);
      if (fechou) appAlert(t('banco.fechada'), t('banco.fechadaCorpo'));
    },
    { titulo: t('banco.naoFechou') },
  );
  const perguntar = () => {
    banco.seguir();
    if (minutos < DURACAO.min || minutos > DURACAO.max) {
      return appAlert(t('banco.naoFechou'), t('banco.duracaoFora', DURACAO));
    }
    const { ficha } = banco.ver();
    const noOnze = ficha && (temOnze(ficha) ? ausentesNoOnze(ficha) : t('banco.semOnze'));
    const texto = [noOnze, t('banco.fecharDuracao', { n: minutos }), t('banco.fecharCorpo')];
    const verOnze = { text: t('banco.definirOnze'), onPress: () => abrir('onze', { id: String(jogo.id) }) };
    appAlert(t('banco.fecharTitulo'), texto.filter(Boolean).join('\n\n'), [
      { text: t('common.cancel'), style: 'cancel' },
      ...(noOnze ? [verOnze] : []),
      { text: t('banco.fechar'), style: 'default', onPress: () => void fechar.fazer() },
    ]);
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
