import { catalog } from './catalog.textos';
import { bleDiagnostico } from './diagnostico/bleDiagnostico.textos';
import { drillFlash } from './flash/drillFlash.textos';
import { drillFlashHistory } from './flash/drillFlashHistory.textos';
import { flashRankingTable } from './flash/flashRankingTable.textos';
import { drillsIndex } from './hub/drillsIndex.textos';
import { colorField } from './multi/colorField.textos';
import { ligacaoDaSala } from './multi/ligacaoDaSala.textos';
import { global } from './rankings/global.textos';
import { rankings } from './rankings/rankings.textos';
import { drillSalaReacao } from './sala/drillSalaReacao.textos';
import { drillGoNoGo } from './solo/drillGoNoGo.textos';
import { drillReacaoSimples } from './solo/drillReacaoSimples.textos';
import { drillSimon } from './solo/drillSimon.textos';

/** The dictionaries of this folder, each under its namespace. */
export const TEXTOS = {
  bleDiagnostico,
  catalog,
  colorField,
  drillFlash,
  drillFlashHistory,
  drillGoNoGo,
  drillReacaoSimples,
  drillSalaReacao,
  drillSimon,
  drillsIndex,
  flashRankingTable,
  global,
  ligacaoDaSala,
  rankings,
} as const;
