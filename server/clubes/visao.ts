import type {
  apiAtletasDoClube,
  apiEquipasDoClube,
  apiVisaoDoClube,
  DadosDoJogo,
  EquipaDoClube,
  EquipaNaVisao,
  JogoNaVisao,
} from '@/data/api';
import { addDays, startOfWeek } from '@/data/dias';
import { nossoResultado } from '@/matches/registos/nossoResultado';
import { adjuntosDe } from '../equipas/adjuntos';
import { membrosDe } from '../equipas/membros';
import { sessoesEntre } from '../equipas/sessoes';
import { type Autor, rota } from '../http/rota';
import { somaDaAssiduidade } from '../jogos/assiduidade';
import { acabou, jogosDaEquipa } from '../jogos/registos';
import { diaLocal } from '../nucleo/diaLocal';
import type { Familia } from '../nucleo/familia';
import { atletasDoClube } from './atletasDoClube';
import { clubeDoPedido, GERIR_CLUBE, papeisNoClube, VER_EQUIPAS_DO_CLUBE } from './direitos';

const RESULTADOS = 3;
/** Of several roles the office's comes first, as on a team: it is the one that may call up. */
const PAPEIS = ['administrativo', 'dirigente', 'coordenador'] as const;

async function equipasDoClube(autor: Autor, clube: number): Promise<EquipaDoClube[]> {
  const equipas = await autor.db.all<{ id: number; nome: string; treinador: string | null }>(
    `SELECT e.id, e.nome, c.nome AS treinador FROM equipas e LEFT JOIN contas c ON c.id = e.treinador
     WHERE e.clube = ? AND e.apagada = 0 ORDER BY e.nome, e.id`,
    [clube],
  );
  return Promise.all(
    equipas.map(async ({ id, nome, treinador }) => ({
      id,
      nome,
      atletas: (await membrosDe(autor, id)).length,
      treinador: { nome: treinador },
      adjuntos: (await adjuntosDe(autor.db, id)).adjuntos.map(({ id, nome }) => ({ id, nome })),
    })),
  );
}

function naVisao({ id, data, hora, em_casa, adversario, golos_casa, golos_fora }: DadosDoJogo): JogoNaVisao {
  return { id, data, hora, em_casa, adversario, golos_casa, golos_fora };
}

async function comoVai(autor: Autor, equipa: EquipaDoClube): Promise<EquipaNaVisao> {
  const segunda = startOfWeek(diaLocal(autor.agora));
  const jogos = await jogosDaEquipa(autor.db, equipa.id);
  const proximo = jogos.find((jogo) => !acabou(jogo, autor.agora));
  const resultados = jogos.filter((jogo) => acabou(jogo, autor.agora) && nossoResultado(jogo));
  const sessoes = await sessoesEntre(autor.db, equipa.id, segunda, addDays(segunda, 6));
  return {
    ...equipa,
    proximo_jogo: proximo ? naVisao(proximo) : null,
    ultimos_resultados: resultados.slice(-RESULTADOS).reverse().map(naVisao),
    assiduidade: await somaDaAssiduidade(autor, equipa.id),
    sessoes_semana: sessoes.map(({ id, date, hora, nome, treinador }) => ({ id, date, hora, nome, treinador })),
  };
}

/** What a club's people read of its teams and athletes. */
export const VISAO: Familia = {
  rotas: [
    rota({
      metodo: 'GET',
      caminho: '/entidades/:clube/visao',
      quem: GERIR_CLUBE,
      async faz(pedido): ReturnType<typeof apiVisaoDoClube> {
        const { id, nome } = await clubeDoPedido(pedido);
        const equipas = (await equipasDoClube(pedido, id)).map((equipa) => comoVai(pedido, equipa));
        return { entidade: { id, nome }, equipas: await Promise.all(equipas) };
      },
    }),
    rota({
      metodo: 'GET',
      caminho: '/entidades/:clube/equipas',
      quem: VER_EQUIPAS_DO_CLUBE,
      async faz(pedido): ReturnType<typeof apiEquipasDoClube> {
        const { id, nome } = await clubeDoPedido(pedido);
        const papeis = await papeisNoClube(pedido.db, pedido.conta, id);
        return {
          entidade: { id, nome },
          meu_papel: PAPEIS.find((papel) => papeis.includes(papel)) ?? 'admin',
          equipas: await equipasDoClube(pedido, id),
        };
      },
    }),
    rota({
      metodo: 'GET',
      caminho: '/entidades/:clube/atletas',
      quem: VER_EQUIPAS_DO_CLUBE,
      async faz(pedido): ReturnType<typeof apiAtletasDoClube> {
        const atletas = await atletasDoClube(pedido.db, (await clubeDoPedido(pedido)).id, pedido);
        return {
          atletas: atletas.map(({ atleta_id: id, nome, escalao, posicao }) => ({ id, nome, escalao, posicao })),
        };
      },
    }),
  ],
};
