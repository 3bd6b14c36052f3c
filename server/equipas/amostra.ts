import type { Amostra } from '../amostra/amostra';
import { imagemDaAmostra } from '../amostra/imagem';
import { clubeDaAmostra } from '../clubes/amostra';
import { guardarImagem } from '../nucleo/imagens';
import { inserir } from '../nucleo/inserir';

const EQUIPAS = [
  {
    nome: 'Guarda-redes da formação',
    descricao: 'Segundas e quartas, 18h30',
    treinador: 'ana',
    clube: 'Atlético da Ribeira',
    emblema: true,
    membros: [
      'Cristiano Emanuel Gonçalves da Conceição e Vasconcelos',
      'Daniela Quintas',
      'Enzo Malheiro',
      'Francisca Teles',
      'Gaspar Rebelo',
      'ines',
    ],
  },
  {
    nome: 'Guarda-redes seniores',
    descricao: null,
    treinador: 'ana',
    clube: 'União do Vale',
    emblema: false,
    membros: ['João Pedro Alvim', 'Lourenço Castanheira', 'Mafalda Rosa', 'tomas'],
  },
  {
    nome: 'Juvenis femininos',
    descricao: 'Sub-17',
    treinador: 'rui',
    clube: 'Atlético da Ribeira',
    emblema: true,
    membros: ['matilde'],
  },
  {
    nome: 'Torneio de verão',
    descricao: 'Ainda por convocar',
    treinador: 'ana',
    clube: 'Escola de Guarda-Redes da Serra',
    emblema: false,
    membros: [],
  },
] as const;

export async function amostra(a: Amostra): Promise<void> {
  for (const { nome, descricao, treinador, clube, emblema, membros } of EQUIPAS) {
    const equipa = await inserir(a.db, 'equipas', {
      nome,
      descricao,
      treinador: a.conta(treinador).id,
      clube: await clubeDaAmostra(a, clube),
    });
    for (const quem of membros) await inserir(a.db, 'membros', { equipa, atleta: a.atleta(quem) });
    if (emblema) await guardarImagem(a.db, `equipa:${equipa}`, imagemDaAmostra('emblema'));
  }
}

/** The id of a sample team, for the samples of other families. */
export async function equipaDaAmostra(a: Amostra, nome: (typeof EQUIPAS)[number]['nome']): Promise<number> {
  await a.depoisDe(amostra);
  return a.idDe('equipas', nome);
}
