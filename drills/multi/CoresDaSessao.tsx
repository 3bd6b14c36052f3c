/*
 * Shows a room's two colours as cards and, under them, the editor of the one that is open. The
 * only state here is which card that is; the colours belong to the caller and come back through
 * `onChange`. A warning shows while the two contrast too little.
 */
import { useState } from 'react';
import { useI18n } from '@/shell/i18n';
import { Cartao, Fila, Label, Mensagem, Pilha, Text } from '@/ui';
import { Amostra, ColorField } from './ColorField';
import { type CoresDoDrill, lowContrast } from './cores';

type Qual = keyof CoresDoDrill;

/**
 * The same two colours go by other names in each drill. `as const` keeps these as literal keys,
 * not plain strings.
 */
const NOMES = {
  drillSalaReacao: { baseColor: 'drillSalaReacao.baseRepouso', targetColor: 'drillSalaReacao.alvoEstimulo' },
  drillFlash: { baseColor: 'drillFlash.baseRepouso', targetColor: 'drillFlash.alvoAceso' },
} as const;

interface Props {
  textos: keyof typeof NOMES;
  value: CoresDoDrill;
  /**
   * Gets the whole pair, with the colour that wasn't edited as it was.
   */
  onChange: (cores: CoresDoDrill) => void;
}

/** The two colours of a room side by side; a press on one opens its field below. */
export function CoresDaSessao({ textos, value, onChange }: Props) {
  const { t } = useI18n();
  // Null while both are closed, which a second press on the open card brings back. The editor's
  // card is keyed by this, so a half-typed text doesn't pass from one colour to the other.
  const [aberta, abrir] = useState<Qual | null>(null);
  const { baseColor, targetColor } = value;
  return (
    <Pilha>
      <Label campo style={{ marginBottom: -2 }}>
        {t(`${textos}.coresSessao`)}
      </Label>
      <Fila style={{ alignItems: 'stretch' }}>
        {(['baseColor', 'targetColor'] as const).map((qual) => (
          <Cartao
            key={qual}
            cor={qual === aberta ? 'accent' : 'line'}
            onPress={() => abrir(qual === aberta ? null : qual)}
            style={{ flex: 1, padding: 10, justifyContent: 'center' }}
          >
            <Fila>
              <Amostra cor={value[qual]} />
              <Pilha gap={0} style={{ flex: 1 }}>
                <Text letra="detalhe" cor="text" peso={600} numberOfLines={2}>
                  {t(NOMES[textos][qual])}
                </Text>
                <Text letra="miudo">{value[qual].toUpperCase()}</Text>
              </Pilha>
            </Fila>
          </Cartao>
        ))}
      </Fila>
      {aberta && (
        <Cartao key={aberta}>
          <ColorField
            hideLabel
            label={t(NOMES[textos][aberta])}
            value={value[aberta]}
            onChange={(cor) => onChange({ baseColor, targetColor, [aberta]: cor })}
          />
        </Cartao>
      )}
      {lowContrast(baseColor, targetColor) && <Mensagem cor="aviso" texto={t(`${textos}.coresDificeis`)} />}
    </Pilha>
  );
}
