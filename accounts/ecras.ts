export { Configuracoes } from './configuracoes/Configuracoes';
export { Conta } from './conta/Conta';
export { Onboarding } from './onboarding/Onboarding';
export { Perfil } from './perfil/Perfil';
export { PerfilTreinador } from './perfilTreinador/PerfilTreinador';
export { Seguranca } from './seguranca/Seguranca';
export { Verificacao } from './verificacao/Verificacao';
