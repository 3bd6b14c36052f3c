import { apiLigarFisioDoClube, apiNomearAdministrativo, apiNomearCoordenador, type PapelDePessoal } from '@/data/api';

/** The roles that a club gives, in the order of their blocks. */
export const CARGOS = [
  {
    papel: 'coordenador',
    titulo: 'subscricao.coordenadorTitulo',
    texto: 'subscricao.coordenadorTxt',
    campo: 'subscricao.codigoTreinador',
    botao: 'subscricao.nomear',
    nomear: apiNomearCoordenador,
    feito: 'subscricao.coordenadorNomeado',
  },
  {
    papel: 'fisio',
    titulo: 'subscricao.fisioTitulo',
    texto: 'subscricao.fisioTxt',
    campo: 'subscricao.codigoFisio',
    botao: 'subscricao.ligar',
    nomear: apiLigarFisioDoClube,
    feito: 'subscricao.fisioLigado',
  },
  {
    papel: 'administrativo',
    titulo: 'subscricao.administrativoTitulo',
    texto: 'subscricao.administrativoTxt',
    campo: 'subscricao.codigoPessoa',
    botao: 'subscricao.nomear',
    nomear: apiNomearAdministrativo,
    feito: 'subscricao.administrativoNomeado',
  },
] as const;
export type Cargo = (typeof CARGOS)[number];

/** What is typed in each block's field. */
export type Codigos = Record<PapelDePessoal, string>;
export const SEM_CODIGOS: Codigos = { coordenador: '', fisio: '', administrativo: '' };
