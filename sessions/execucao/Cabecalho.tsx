/*
 * Shows a session's day, plan and status in two forms, chosen by `fechada`: closed, a banner with
 * the tally of exercises; open, a link that unfolds the date picker. Its only state is whether
 * that picker is open. Changes of date and status go up through the callbacks, and the header
 * shows what comes back in the props.
 */
import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Ligacao, Pilha, Text } from '@/ui';
import { DatePicker } from '@/ui/DatePicker';
import { dateLongLabel } from '../semana';
import type { Execucao } from './criarExecucao';
import { MAOS_FRIAS } from './Tecla';
import { TeclaDoEstado } from './TeclaDoEstado';

interface Props extends Execucao {
  /**
   * Null when there is no name to show; `sessao.planId` then tells a removed plan from a session
   * that never had one.
   */
  plano: string | null;
  /** Done, and not reopened on this screen. */
  fechada: boolean;
  /**
   * The same callback serves the open and the closed session, and isn't told which of the two it
   * was.
   */
  aoMudarEstado: () => void;
  aoMudarData: (data: string) => void;
  /** The session that was reopened wasn't done after all. */
  aoDesfazer: () => void;
}

/** The session's day, plan and status. */
export function Cabecalho({ sessao, itens, plano, fechada, aoMudarEstado, aoMudarData, aoDesfazer }: Props) {
  const { t } = useI18n();
  // On a screen this narrow the date ignores the system's larger text, since it has to fit on one
  // line beside the status key.
  const estreito = useWindowDimensions().width < 360;
  // Reset during the render itself when the session closes. React then renders again at once, and
  // the check that it is open keeps this from looping.
  const [dataAberta, setDataAberta] = useState(false);
  // Left open, the date picker's arrows would come back where "reopen" was, and a double tap would move the year.
  if (fechada && dataAberta) setDataAberta(false);
  const data = dateLongLabel(sessao.date);
  // Only `sim` counts, but the banner's total takes in all items: 9 of 12 done gives `feitos` 9
  // and `total` 12.
  const feitos = itens.filter(({ done }) => done === 'sim').length;
  const nome = plano ?? t(sessao.planId ? 'sessaoInstancia.planoRemovido' : 'sessaoInstancia.sessaoAvulsa');
  // Anything other than `group` reads as a single athlete.
  const alvo = t(sessao.targetType === 'group' ? 'sessaoInstancia.grupo' : 'sessaoInstancia.atleta');
  // Built once for two places: under the date when closed, below the whole row when open.
  const linhaDoPlano = (
    <Text letra="forte">
      {nome}
      <Text letra="nota">{` · ${alvo}`}</Text>
    </Text>
  );
  // A session that is open here while its status is still `realizada` has been reopened; only then
  // does the card with `aoDesfazer` appear. One that wasn't done yet shows neither that card nor
  // the banner.
  return (
    <Pilha gap={fechada ? 14 : 4}>
      {fechada && (
        <Cartao tinta cor="bom" icon="circle-check" title={t('sessaoInstancia.sessaoRealizada')} gap={4}>
          <Text letra="nota">{t('sessaoInstancia.bannerSub', { data, feitos, total: itens.length })}</Text>
        </Cartao>
      )}
      <Fila style={{ alignItems: 'flex-start' }}>
        <Pilha gap={0} style={{ flex: 1 }}>
          {/* A second line would move the date's arrows from under the finger. */}
          <Text letra="titulo" numberOfLines={1} adjustsFontSizeToFit maxFontSizeMultiplier={estreito ? 1 : undefined}>
            {data}
          </Text>
          {fechada ? (
            linhaDoPlano
          ) : (
            <Ligacao
              icon="calendar"
              label={t(dataAberta ? 'sessaoInstancia.fecharData' : 'sessaoInstancia.editarData')}
              onPress={() => setDataAberta(!dataAberta)}
              style={{ minHeight: MAOS_FRIAS, alignSelf: 'flex-start' }}
            />
          )}
        </Pilha>
        <TeclaDoEstado fechada={fechada} onPress={aoMudarEstado} style={{ maxWidth: '40%', minWidth: 96 }} />
      </Fila>
      {!fechada && (
        <Pilha gap={12}>
          {linhaDoPlano}
          {sessao.status === 'realizada' && (
            <Cartao gap={0} style={{ paddingVertical: 6 }}>
              <Text letra="nota">{t('sessaoInstancia.continuaRealizada')}</Text>
              <Ligacao
                label={t('sessaoInstancia.naoSeRealizou')}
                onPress={aoDesfazer}
                style={{ minHeight: MAOS_FRIAS, alignSelf: 'flex-start' }}
              />
            </Cartao>
          )}
          {dataAberta && (
            <DatePicker
              seguida
              value={sessao.date.slice(0, 10)}
              onChange={aoMudarData}
              maxYear={new Date().getFullYear() + 2}
            />
          )}
        </Pilha>
      )}
    </Pilha>
  );
}
