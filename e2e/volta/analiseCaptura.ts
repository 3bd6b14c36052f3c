import type { Paragem } from './paragem';

const CAPTURA = { rota: 'analise-captura', edicao: 'orvel' } as const;

export const ANALISE_CAPTURA: readonly Paragem[] = [
  { nome: 'analise-captura', ...CAPTURA, quem: 'ana', mostra: 'analiseCaptura.frontalDica' },
  {
    nome: 'analise-captura-atleta',
    ...CAPTURA,
    quem: 'tomas',
    semRede: true,
    toques: ['analiseCaptura.lateral', 'analiseCaptura.enviar'],
    mostra: 'analiseCaptura.gravaVideo',
  },
  { nome: 'analise-captura-vazia', ...CAPTURA, quem: 'bartolomeu', mostra: 'analiseCaptura.semAtletas' },
];
