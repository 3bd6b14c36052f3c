import { onTestFinished } from 'vitest';
import type { DadosDaFicha, DadosDoJogo, TipoDeEvento } from '@/data/api';
import { addDays } from '@/data/dias';
import { cenario } from '../cenario.apoio';
import { type Aviso, aoAvisar } from '../nucleo/avisar';
import { diaLocal } from '../nucleo/diaLocal';

export const hoje = (mais = 0) => addDays(diaLocal(new Date().toISOString()), mais);

/** The sample people around a new away game of Ana's youth team, to which nobody is called up yet. */
export async function jogoNovo() {
  const c = await cenario();
  const { db } = c.servidor;
  const avisos: (Aviso & { para: string })[] = [];
  const parar = aoAvisar(({ token }, aviso) => avisos.push({ para: token, ...aviso }));
  onTestFinished(() => {
    parar();
    return c.servidor.parar();
  });

  async function como(quem: string) {
    const telefone = await c.daAmostra(quem, 'brenn');
    await telefone.pedir('POST', '/push/token', { token: quem, platform: 'android' });
    return telefone;
  }
  async function idDe(sql: string, valor: string) {
    const linha = await db.first<{ id: string }>(sql, [valor]);
    if (!linha) throw new Error(`Não há «${valor}» na amostra.`);
    return linha.id;
  }
  const atleta = (nome: string) =>
    idDe("SELECT id FROM linhas WHERE tabela = 'atletas' AND dados ->> 'nome' = ?", nome);
  const ids = {
    ines: await atleta('Inês Carvalhal'),
    enzo: await atleta('Enzo Malheiro'),
    daniela: await atleta('Daniela Quintas'),
    gaspar: await atleta('Gaspar Rebelo'),
    deOutraEquipa: await atleta('Mafalda Rosa'),
  };

  const ana = await como('ana');
  const equipa = `/teams/${await idDe('SELECT id FROM equipas WHERE nome = ?', 'Guarda-redes da formação')}`;
  const novo = { data: hoje(), hora: '00:00', em_casa: false, adversario: 'Os Leões' };
  const { id } = (await ana.pedir<{ jogo: DadosDoJogo }>('POST', `${equipa}/jogos`, novo)).corpo.jogo;
  const jogo = `/jogos/${id}`;

  /** Ana's request about the game. */
  const pedir = (metodo: string, resto: string, corpo?: object) => ana.pedir<DadosDaFicha>(metodo, jogo + resto, corpo);
  let operacoes = 0;
  return {
    c,
    db,
    como,
    ana,
    ids,
    equipa,
    id,
    jogo,
    novo,
    pedir,
    /** The notices since the last look. */
    avisos: () => avisos.splice(0),
    convocar: (convocados: string[], indisponiveis: string[] = []) =>
      pedir('PUT', '/convocatoria', {
        atletas: [
          ...convocados.map((atleta_id) => ({ atleta_id, estado: 'convocado' })),
          ...indisponiveis.map((atleta_id) => ({ atleta_id, estado: 'indisponivel' })),
        ],
      }),
    /** The first keeps goal and is the captain. */
    onze: (...titulares: string[]) =>
      pedir('PUT', '/onze', {
        sistema: '2-2',
        titulares: titulares.map((atleta_id, slot) => ({ atleta_id, slot })),
        capitao_id: titulares[0],
      }),
    registar: (minuto: number, tipo: TipoDeEvento, atleta_id?: string, atleta2_id?: string) =>
      pedir('POST', '/eventos', { minuto, tipo, atleta_id, atleta2_id, client_op_id: `op-${++operacoes}` }),
    ficha: async () => (await pedir('GET', '/ficha')).corpo,
    linha: async (atleta: string) =>
      (await pedir('GET', '/convocatoria')).corpo.convocatoria.find(({ atleta_id }) => atleta_id === atleta),
  };
}
