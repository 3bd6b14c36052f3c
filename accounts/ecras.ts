export { Configuracoes } from './Configuracoes';
export { Conta } from './Conta';
export { Onboarding } from './Onboarding';
export { Perfil } from './Perfil';
export { PerfilTreinador } from './PerfilTreinador';
export { Seguranca } from './Seguranca';
export { Verificacao } from './Verificacao';
