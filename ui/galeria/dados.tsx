/*
 * Shows the components that present data: loading states, late cards, bars, labels and curves. The
 * samples are fixed values, apart from one small local load and the chosen filter, so the page
 * looks the same from one visit to the next. The cases lean towards the ends, such as empty, zero,
 * full and flat, where drawing is most likely to differ.
 */
import { useState } from 'react';
import { useCarregarLocal } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import {
  Aviso,
  Badge,
  Barra,
  Carregado,
  Cartao,
  CategoryLabel,
  Chip,
  Deslizante,
  Espera,
  FalhaAoRecarregar,
  Fila,
  Mensagem,
  Tardios,
  Text,
} from '@/ui';
import { CATEGORIA_COR, VEREDICTO_COR } from '@/ui/constantes';
import { EvolucaoChart } from '@/ui/EvolucaoChart';
import { Seccao } from './Seccao';

export function Cargas() {
  const { t } = useI18n();
  // A real load that yields 42 at once, without a server. It supplies a complete object of the
  // type that `Carregado` expects, which the other samples copy.
  const carga = useCarregarLocal(['galeria'], async () => 42);
  // Three of the four cards spread the real load and replace its state. `dados` is cleared as
  // well, or the 42 would come along and the card could show data beside an error. The `pronto`
  // card passes the load untouched, so it shows the number once the load has finished.
  return (
    <Seccao nome="Carregado · Espera · Aviso · Mensagem · FalhaAoRecarregar">
      {(['carregar', 'semLogin', 'erro', 'pronto'] as const).map((estado) => (
        <Cartao key={estado} title={estado}>
          <Carregado carga={estado === 'pronto' ? carga : { ...carga, estado, dados: undefined }}>
            {(numero) => <Text letra="figura">{numero}</Text>}
          </Carregado>
        </Cartao>
      ))}
      <Aviso icon="inbox" title="Aviso" texto={t('conta.contaHint')} />
      <Espera pequena />
      <Mensagem texto={t('configuracoes.passwordTooShort')} />
      <Mensagem cor="bom" texto={t('configuracoes.passwordChanged')} />
      <FalhaAoRecarregar texto={t('common.actionFailed')} repetir={async () => {}} />
    </Seccao>
  );
}

export function Chegadas() {
  return (
    <Seccao nome="Tardios">
      <Tardios nome="galeria" cartoes={{ cartao: <Cartao title="1" cor="accent" tinta /> }}>
        <Cartao title="2" />
      </Tardios>
    </Seccao>
  );
}

/**
 * The values are fractions of the whole, with both ends included: 0 for an empty bar and 1 for a
 * full one.
 */
export function Barras() {
  return (
    <Seccao nome="Barra">
      <Barra label="0" value={0} />
      <Barra label="0.4" value={0.4} />
      <Barra label="0.75" value={0.75} cor="aviso" />
      <Barra label="1" value={1} cor="bom" />
    </Seccao>
  );
}

export function Etiquetas() {
  const { t } = useI18n();
  // Holds a text key, not the translated label, so the choice survives a change of language.
  // Exactly one chip is active, and pressing it again leaves it so, because `Chip` itself switches
  // nothing.
  const [escolhido, escolher] = useState('home.casa');
  // The coloured badges name no tone and so show the soft one, tinted. In the last row the two
  // colour maps are merged: a name found in both would appear once, with the colour from
  // `VEREDICTO_COR`.
  return (
    <Seccao nome="Deslizante · Chip · Badge · CategoryLabel">
      <Deslizante>
        {(['home.casa', 'home.fora', 'common.done'] as const).map((chave, i) => (
          <Chip
            key={chave}
            label={t(chave)}
            active={escolhido === chave}
            dot={i === 2 ? CATEGORIA_COR.forca : undefined}
            onPress={() => escolher(chave)}
          />
        ))}
      </Deslizante>
      <Fila quebra gap={12}>
        <Badge label="solid" tone="solid" />
        <Badge label="soft" />
        <Badge label="muted" tone="muted" />
        <Badge label="outline" tone="outline" />
        {(['bom', 'aviso', 'mau', 'info'] as const).map((cor) => (
          <Badge key={cor} label={cor} cor={cor} icon="bulb" />
        ))}
      </Fila>
      <Fila quebra gap={12}>
        {Object.entries({ ...CATEGORIA_COR, ...VEREDICTO_COR }).map(([nome, cor]) => (
          <CategoryLabel key={nome} color={cor} label={nome} />
        ))}
      </Fila>
    </Seccao>
  );
}

export function Curvas() {
  const { tokens } = useTheme();
  // Spread into all four charts, so that they differ just in their data and height. `escrever`
  // turns a value into its text: 12 becomes `12 cm`.
  const cores = {
    escrever: (valor: number) => `${valor} cm`,
    accent: tokens.accent,
    line: tokens.line,
    muted: tokens.textMuted,
  };
  // Four cases: a rising curve with one day for each value; three equal values, whose highest and
  // lowest coincide, so that the span is zero; a single point; and no values at all.
  return (
    <Seccao nome="EvolucaoChart">
      <EvolucaoChart values={[12, 14, 21]} dias={['2025-09-01', '2025-10-03', '2026-03-01']} {...cores} />
      <EvolucaoChart values={[5, 5, 5]} height={80} {...cores} />
      <EvolucaoChart values={[1]} height={40} {...cores} />
      <EvolucaoChart values={[]} height={40} {...cores} />
    </Seccao>
  );
}
