import { achados } from './achados.textos';
import { drillPoseSpike } from './alvos/drillPoseSpike.textos';
import { analises } from './analises/analises.textos';
import { analiseCaptura } from './captura/analiseCaptura.textos';
import { cameraDiagnostico } from './diagnostico/cameraDiagnostico.textos';
import { medidas } from './medidas.textos';
import { spikeImpulsao } from './salto/spikeImpulsao.textos';
import { telestracao } from './telestracao/telestracao.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  achados,
  analiseCaptura,
  analises,
  cameraDiagnostico,
  drillPoseSpike,
  medidas,
  spikeImpulsao,
  telestracao,
} as const;
