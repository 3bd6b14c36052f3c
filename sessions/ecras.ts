export { MeuPorque } from './atleta/MeuPorque';
export { MeusTreinos } from './atleta/MeusTreinos';
export { TreinoLivre } from './atleta/TreinoLivre';
export { SessaoEquipa } from './equipa/SessaoEquipa';
export { SessaoInstancia } from './execucao/SessaoInstancia';
export { Sessoes } from './listas/Sessoes';
export { SessoesInstancias } from './listas/SessoesInstancias';
export { SessaoPlano } from './planos/SessaoPlano';
