import type { Assiduidade, apiAssiduidade, LinhaDeAssiduidade } from '@/data/api';
import { inicioDaEpoca } from '@/matches/registos/jogo';
import { membrosDe } from '../equipas/membros';
import { equipaDoPedido, equipasDe, REGISTAR_NA_EQUIPA } from '../equipas/papeis';
import { sessoesComMarcas } from '../equipas/sessoes';
import { type Autor, rota } from '../http/rota';
import { diaLocal } from '../nucleo/diaLocal';
import type { Familia } from '../nucleo/familia';
import { exigirRegisto } from './direitos';

/** This season's attendance of each member whom the caller sees: whoever played was there; else only marks count. */
async function assiduidadeDe(autor: Autor, equipa: number): Promise<LinhaDeAssiduidade[]> {
  const hoje = diaLocal(autor.agora);
  const desde = inicioDaEpoca(hoje);
  const marcas = await autor.db.all<{ atleta: string; presente: number }>(
    `SELECT c.atleta, iif(c.minutos > 0, 1, c.presente) AS presente FROM convocados c JOIN jogos j ON j.id = c.jogo
     WHERE j.equipa = ? AND j.data >= ? AND (c.presente IS NOT NULL OR c.minutos > 0)`,
    [equipa, desde],
  );
  const registos = (await sessoesComMarcas(autor.db, equipa, desde, hoje)).map(({ presencas, ausencias }) => ({
    presentes: new Set(Array.isArray(presencas) ? presencas : []),
    ausentes: new Set(Object.keys(ausencias ?? {})),
  }));

  return (await membrosDe(autor, equipa)).map(({ atleta_id, nome }) => {
    const jogos = marcas.filter(({ atleta }) => atleta === atleta_id);
    const treinos = registos.filter(({ presentes, ausentes }) => presentes.has(atleta_id) || ausentes.has(atleta_id));
    return {
      atleta_id,
      nome,
      jogos: jogos.length,
      jogos_presente: jogos.filter(({ presente }) => presente).length,
      treinos: treinos.length,
      treinos_presente: treinos.filter(({ presentes }) => presentes.has(atleta_id)).length,
    };
  });
}

/** The sums of a team's rows, for the club's overview. It checks no right. */
export async function somaDaAssiduidade(autor: Autor, equipa: number): Promise<Assiduidade> {
  const linhas = await assiduidadeDe(autor, equipa);
  const soma = (campo: keyof Assiduidade) => linhas.reduce((total, linha) => total + linha[campo], 0);
  return {
    jogos: soma('jogos'),
    jogos_presente: soma('jogos_presente'),
    treinos: soma('treinos'),
    treinos_presente: soma('treinos_presente'),
  };
}

export const ASSIDUIDADE: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/teams/:equipa/assiduidade',
      quem: {
        ...REGISTAR_NA_EQUIPA,
        async pode({ db, conta, params }) {
          const [equipa] = await equipasDe(db, conta, params.equipa ?? '');
          return exigirRegisto(equipa?.papel);
        },
      },
      faz: async (pedido): ReturnType<typeof apiAssiduidade> => ({
        atletas: await assiduidadeDe(pedido, (await equipaDoPedido(pedido)).id),
      }),
    }),
  ],
};
