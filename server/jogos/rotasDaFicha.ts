import type { apiFecharFicha, apiFicha, apiGuardarLinhas, apiGuardarOnze, LinhaDeConvocatoria } from '@/data/api';
import { MOTIVOS } from '@/matches/registos/convocatoria';
import { DURACAO } from '@/matches/registos/jogo';
import { formatoDoSistema } from '@/matches/registos/sistema';
import { inteiro, lista, logico, opcional, ouNulo, registo, texto, umDe } from '../http/entrada';
import { Recusa } from '../http/recusa';
import { rota } from '../http/rota';
import { apagavel, duracao, entre, golos, idDeAtleta } from './campos';
import { jogoDoPedido, REGISTAR_JOGO } from './direitos';
import { exigirFichaAberta, fecharFicha, fichaDe, refazerMinutos } from './ficha';
import { linhasDe, linhasVisiveis, mudarJogo, mudarLinha } from './registos';

type Linhas = readonly Required<LinhaDeConvocatoria>[];

function linhaDe(linhas: Linhas, atleta: string) {
  const linha = linhas.find(({ atleta_id }) => atleta_id === atleta);
  if (!linha) throw new Recusa(422, 'Um destes atletas já não está na convocatória.');
  return linha;
}

function exigirConvocado(linhas: Linhas, id: string): void {
  const { estado, atleta } = linhaDe(linhas, id);
  if (estado !== 'convocado') throw new Recusa(422, `${atleta.nome} está indisponível para este jogo.`);
}

export const rotasDaFicha = [
  rota({
    metodo: 'GET',
    caminho: '/jogos/:jogo/ficha',
    quem: REGISTAR_JOGO,
    faz: async (pedido): ReturnType<typeof apiFicha> => fichaDe(pedido, (await jogoDoPedido(pedido)).jogo.id),
  }),
  rota({
    metodo: 'POST',
    caminho: '/jogos/:jogo/ficha/fechar',
    quem: REGISTAR_JOGO,
    entrada: { duracao_min: duracao },
    async faz(pedido): ReturnType<typeof apiFecharFicha> {
      const { jogo } = await jogoDoPedido(pedido);
      await fecharFicha(pedido.db, jogo.id, pedido.corpo.duracao_min, pedido.agora);
      return fichaDe(pedido, jogo.id);
    },
  }),
  rota({
    metodo: 'PATCH',
    caminho: '/jogos/:jogo/linhas',
    quem: REGISTAR_JOGO,
    entrada: {
      linhas: lista(
        registo({
          atleta_id: idDeAtleta,
          numero: apagavel(entre(0, 99, 'O número da camisola tem de estar entre 0 e 99.')),
          presente: apagavel(logico),
          resposta: opcional(umDe('pendente', 'confirmado', 'nao_pode')),
          resposta_motivo: ouNulo(umDe(...MOTIVOS)),
        }),
      ),
    },
    async faz(pedido): ReturnType<typeof apiGuardarLinhas> {
      const { db, corpo } = pedido;
      const { jogo } = await jogoDoPedido(pedido);
      const linhas = await linhasVisiveis(pedido, jogo);
      for (const { atleta_id, numero, presente, resposta, resposta_motivo } of corpo.linhas) {
        await mudarLinha(db, jogo.id, linhaDe(linhas, atleta_id).atleta_id, { numero, presente });
        if (!resposta) continue;
        exigirConvocado(linhas, atleta_id);
        await mudarLinha(db, jogo.id, atleta_id, {
          resposta,
          resposta_motivo: resposta === 'nao_pode' ? resposta_motivo : null,
          resposta_papel: resposta === 'pendente' ? null : 'treinador',
        });
      }
      return fichaDe(pedido, jogo.id);
    },
  }),
  rota({
    metodo: 'PUT',
    caminho: '/jogos/:jogo/onze',
    quem: REGISTAR_JOGO,
    entrada: {
      sistema: texto({ min: 1, max: 20 }),
      titulares: lista(registo({ atleta_id: idDeAtleta, slot: inteiro })),
      capitao_id: ouNulo(idDeAtleta),
    },
    async faz(pedido): ReturnType<typeof apiGuardarOnze> {
      const { db, corpo } = pedido;
      const { sistema, titulares, capitao_id } = corpo;
      const { jogo } = await jogoDoPedido(pedido);
      const linhas = await linhasVisiveis(pedido, jogo);
      const formato = /^[1-9](-[1-9])*$/.test(sistema) ? formatoDoSistema(sistema) : 0;
      if (!formato || formato > 11) throw new Recusa(422, 'Este sistema tático não existe.');

      const lugares = new Map(titulares.map(({ atleta_id, slot }) => [atleta_id, slot]));
      const ocupados = new Set([...lugares.values()].filter((slot) => slot >= 0 && slot < formato));
      if (ocupados.size < titulares.length)
        throw new Recusa(422, 'Cada titular precisa de um lugar só seu no sistema.');
      if (capitao_id && !lugares.has(capitao_id)) throw new Recusa(422, 'O capitão tem de ser um dos titulares.');
      for (const atleta of lugares.keys()) exigirConvocado(linhas, atleta);

      await mudarJogo(db, jogo.id, { sistema });
      for (const { atleta_id: id, slot, capitao } of await linhasDe(db, jogo.id)) {
        const escondida = !linhas.some(({ atleta_id }) => atleta_id === id);
        // Whoever the coach no longer sees keeps only a place that is there and that nobody else takes.
        const fica = escondida && slot !== null && slot < formato && !ocupados.has(slot);
        await mudarLinha(db, jogo.id, id, {
          slot: fica ? slot : (lugares.get(id) ?? null),
          capitao: fica ? capitao && !capitao_id : id === capitao_id,
        });
      }
      await refazerMinutos(db, jogo.id);
      return fichaDe(pedido, jogo.id);
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/jogos/:jogo/minutos',
    quem: REGISTAR_JOGO,
    entrada: {
      minutos: lista(
        registo({
          atleta_id: idDeAtleta,
          minutos: entre(0, DURACAO.max, `Os minutos têm de estar entre 0 e ${DURACAO.max}.`),
          golos_sofridos: ouNulo(golos),
        }),
      ),
    },
    async faz(pedido) {
      const { jogo } = await jogoDoPedido(pedido);
      exigirFichaAberta(jogo);
      const linhas = await linhasVisiveis(pedido, jogo);
      for (const { atleta_id, minutos, golos_sofridos } of pedido.corpo.minutos) {
        exigirConvocado(linhas, atleta_id);
        await mudarLinha(pedido.db, jogo.id, atleta_id, { minutos, golos_sofridos });
      }
    },
  }),
];
