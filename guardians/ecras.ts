export { EEAnalises } from './educando/EEAnalises';
export { EEConsentimentos } from './educando/EEConsentimentos';
export { EETreinadores } from './ligacoes/EETreinadores';
