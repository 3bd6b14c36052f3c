import type { EstadoClinico } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useTheme } from '@/shell/tema';
import { Text } from '@/ui';
import { VEREDICTO_COR } from '@/ui/constantes';
import { Caixa, Legenda, TextoDaCaixa, TituloDaCaixa } from './Caixa';
import { detalheDoJogo, type JogoDaConvocatoria } from './regras';

interface ConvocatoriaProps {
  jogo: JogoDaConvocatoria;
  legenda: string;
  /** What was answered, for somebody who answers for a child. */
  resposta?: string;
  onPress?: () => void;
}

export function ConvocatoriaCard({ jogo, legenda, resposta, onPress }: ConvocatoriaProps) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const titulo = `${jogo.em_casa ? 'vs' : '@'} ${jogo.adversario}`;
  return (
    <Caixa borda={tokens.accent} fundo={tokens.accentSoft} onPress={onPress}>
      <Legenda icon="calendar-plus" cor={tokens.accent}>
        {legenda}
      </Legenda>
      <TituloDaCaixa>{titulo}</TituloDaCaixa>
      <TextoDaCaixa>{detalheDoJogo(jogo, t(jogo.em_casa ? 'home.casa' : 'home.fora'))}</TextoDaCaixa>
      {resposta && <Text style={{ fontSize: 13, fontWeight: 700, color: tokens.text }}>{resposta}</Text>}
    </Caixa>
  );
}

export function EstadoClinicoCard({ s }: { s: EstadoClinico }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const alta = s.estado === 'alta';
  const cor = alta ? VEREDICTO_COR.bom : tokens.accent;
  return (
    <Caixa borda={cor} fundo={tokens.accentSoft}>
      <Legenda icon={alta ? 'circle-check' : 'alert-triangle'} cor={cor}>
        {t('home.estadoFisio')}
      </Legenda>
      <TituloDaCaixa>{s.label}</TituloDaCaixa>
      {s.nota && <TextoDaCaixa>{s.nota}</TextoDaCaixa>}
    </Caixa>
  );
}
