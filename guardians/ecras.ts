export { ConsentimentosModulos } from './consentimentos/ConsentimentosModulos';
export { EEAnalises } from './educando/EEAnalises';
export { EEConsentimentos } from './educando/EEConsentimentos';
export { EEMedicoes } from './educando/EEMedicoes';
export { EEPartilhas } from './educando/EEPartilhas';
export { Escolar } from './escolar/Escolar';
export { EscolarEquipa } from './escolar/EscolarEquipa';
export { EETreinadores } from './ligacoes/EETreinadores';
