/*
 * Draws the drawing tools as a row of keys and a fold-out list, with a line of advice below. The
 * editing state belongs to the parent: a choice goes out through mudar, and the new edicao comes
 * back as a prop that lights the key and picks the advice. Only whether the list is open is kept
 * here.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { FerramentaDeTelestracao } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Cartao, Fila, Pilha, Text, Toque } from '@/ui';
import { escolhido } from '@/ui/escolhido';
import { comFerramenta, type Edicao, type Mudar, marcaSelecionada } from './edicao';
import { FERRAMENTAS_MAIS, FERRAMENTAS_VISIVEIS, ferramentaAtiva } from './ferramentas';
import { Glifo } from './Glifo';
import { AMBAR } from './marcas';

/** The tool bar, its panel of more tools, and what the next tap on the stage will do. */
export function BarraDeFerramentas({ edicao, mudar }: { edicao: Edicao; mudar: Mudar }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const [mais, mostrarMais] = useState(false);
  const marca = marcaSelecionada(edicao);
  // While a mark is selected no tool is lit, even though edicao still holds one, and the advice
  // names the mark instead.
  const acesa = (ferramenta: FerramentaDeTelestracao) => !marca && edicao.ferramenta === ferramenta;
  // The change is handed over as a function, so it builds on the state that mudar gives it and not
  // on the edicao of this render.
  const escolher = (ferramenta: FerramentaDeTelestracao) => mudar((e) => comFerramenta(e, ferramenta));
  // This is the advice when no second tap is awaited; edicao.pendente takes precedence over both
  // texts below.
  const dica = marca ? t('telestracao.dicaMarcar', { nome: marca.nome ?? '' }) : t('telestracao.dicaNova');

  return (
    <Pilha>
      <Fila gap={6} style={{ alignItems: 'stretch' }}>
        {FERRAMENTAS_VISIVEIS.map((ferramenta) => (
          <Tecla key={ferramenta} de={ferramenta} acesa={acesa(ferramenta)} onPress={() => escolher(ferramenta)} />
        ))}
        <Tecla de="mais" acesa={mais} onPress={() => mostrarMais(!mais)} />
      </Fila>
      {mais && (
        <Cartao gap={0} style={{ paddingTop: 6 }}>
          {FERRAMENTAS_MAIS.map((ferramenta) => {
            // A tool that is not active stays in the list, greyed, disabled and tagged, so that
            // people see it exists.
            const ativa = ferramentaAtiva(ferramenta);
            const cor = ativa ? 'text' : 'textMuted';
            // Choosing from the list also closes it; choosing a key in the row leaves it as it is.
            const usar = () => {
              escolher(ferramenta);
              mostrarMais(false);
            };
            return (
              <Toque key={ferramenta} disabled={!ativa} onPress={usar} style={estilos.linha}>
                <Glifo de={ferramenta} cor={tokens[cor]} />
                <Text letra="forte" cor={acesa(ferramenta) ? 'accent' : cor} style={{ flex: 1 }}>
                  {t(`telestracao.${ferramenta}`)}
                </Text>
                {!ativa && (
                  <Text letra="miudo" peso={700} cor={AMBAR} style={{ textTransform: 'uppercase' }}>
                    {t('telestracao.porCalibrar')}
                  </Text>
                )}
              </Toque>
            );
          })}
          <Text letra="detalhe">{t('telestracao.medidaDesligada')}</Text>
        </Cartao>
      )}
      <Text letra="nota" aria-live="polite">
        {edicao.pendente ? t('telestracao.dicaSegundo') : dica}
      </Text>
    </Pilha>
  );
}

/**
 * The key 'mais' opens a list and is not a tool, so it reports aria-expanded where the others
 * report being chosen. It has no caption, which makes the aria-label its only name, and it keeps
 * its own width while the tools share the rest of the row.
 */
function Tecla({ de, acesa, onPress }: { de: FerramentaDeTelestracao | 'mais'; acesa: boolean; onPress: () => void }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const tinta = acesa ? tokens.onAccent : tokens.text;
  return (
    <Toque
      aria-label={t(`telestracao.${de}`)}
      {...(de === 'mais' ? { 'aria-expanded': acesa } : escolhido(acesa))}
      onPress={onPress}
      style={[
        estilos.tecla,
        de !== 'mais' && { flex: 1 },
        { backgroundColor: acesa ? tokens.accent : tokens.surface, borderColor: tokens.line },
      ]}
    >
      <Glifo de={de} cor={tinta} />
      {de !== 'mais' && (
        <Text letra="detalhe" peso={700} numberOfLines={1} style={{ color: tinta }}>
          {t(`telestracao.${de}`)}
        </Text>
      )}
    </Toque>
  );
}

/**
 * The sizes are minimums, so larger text can make a key or a line grow. The row stretches its
 * keys, so 'mais' stays as tall as those with a caption.
 */
const estilos = StyleSheet.create({
  tecla: {
    minWidth: 52,
    minHeight: 52,
    gap: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: StyleSheet.hairlineWidth,
  },
  linha: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44, paddingVertical: 5 },
});
