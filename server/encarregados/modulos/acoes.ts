import { clubesDoAtleta } from '../../clubes/atletasDoClube';
import { botoes, type Decisao, quadro } from '../../dev/formularios';
import { html } from '../../dev/html';
import { dizer } from '../../dev/lingua';
import { pessoa } from '../../dev/pessoa';
import { texto } from '../../http/entrada';
import { naoEncontrado, Recusa } from '../../http/recusa';
import { rota, TODOS } from '../../http/rota';
import { inserir } from '../../nucleo/inserir';
import { perfilDe } from '../../nucleo/linhas';
import { MODULOS } from './modulos';

function exigirModulo(modulo: string): void {
  if (!Object.hasOwn(MODULOS, modulo)) throw naoEncontrado(`Não há nenhum módulo «${modulo}».`);
}

export const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/modulos/pedidos',
    quem: TODOS,
    entrada: { atleta: texto(), clube: texto(), modulo: texto() },
    async faz({ db, corpo }) {
      exigirModulo(corpo.modulo);
      const atleta = (await perfilDe(db, (await pessoa(db, corpo.atleta)).id))?.id ?? '';
      const clube = (await clubesDoAtleta(db, atleta)).find((c) => c.nome === corpo.clube);
      if (!clube) throw new Recusa(422, 'Só um clube do atleta lhe pode pedir isto.');
      await db.run(
        `INSERT INTO pedidos_de_modulos (atleta, modulo, clube) VALUES (?, ?, ?)
         ON CONFLICT (atleta, modulo, clube) DO UPDATE SET respondido = 0`,
        [atleta, corpo.modulo, clube.entidade_id],
      );
    },
  }),
  rota({
    metodo: 'POST',
    caminho: '/_dev/modulos/textos',
    quem: TODOS,
    entrada: { modulo: texto(), titulo: texto({ min: 1 }), corpo: texto({ min: 1 }) },
    async faz({ db, corpo: { modulo, titulo, corpo }, agora }) {
      exigirModulo(modulo);
      const { versao } = (await db.first<{ versao: number }>(
        'SELECT COALESCE(MAX(versao), 0) + 1 AS versao FROM textos_de_modulos WHERE modulo = ?',
        [modulo],
      )) as { versao: number };
      await inserir(db, 'textos_de_modulos', { modulo, versao, titulo, corpo: corpo.replaceAll('\r', ''), em: agora });
    },
  }),
];

const pedidosDosClubes: Decisao = async (db) => {
  const contas = await db.all<{ id: number; atleta: string; nome: string }>(
    `SELECT c.id, l.id AS atleta, c.nome FROM contas c
     JOIN linhas l ON l.user_id = c.id AND l.tabela = 'atletas' AND l.apagada = 0 ORDER BY c.nome`,
  );
  const pedir = Object.fromEntries(Object.entries(MODULOS).map(([modulo, { nome }]) => [modulo, nome]));
  const linhas = contas.map(async ({ id, atleta, nome }) =>
    (await clubesDoAtleta(db, atleta)).map(
      (clube) => html`<tr><td>${nome}<br><small>${clube.nome}</small></td>
        <td>${botoes('modulos/pedidos', { atleta: id, clube: clube.nome }, 'modulo', pedir)}</td></tr>`,
    ),
  );
  return quadro(
    dizer('Um clube pede autorização para um módulo', 'A club asks for consent to a module'),
    (await Promise.all(linhas)).flat(),
  );
};

const textos: Decisao = async (db) => {
  const linhas = Object.entries(MODULOS).map(async ([modulo, { nome }]) => {
    const atual = await db.first<{ versao: number; titulo: string; corpo: string }>(
      'SELECT versao, titulo, corpo FROM textos_de_modulos WHERE modulo = ? ORDER BY versao DESC LIMIT 1',
      [modulo],
    );
    const campos = html`<input name="titulo" aria-label="${dizer('Título', 'Title')}" required value="${atual?.titulo ?? nome}">
      <textarea name="corpo" aria-label="${dizer('Texto', 'Text')}" required rows="6" cols="70">${atual?.corpo}</textarea>`;
    return html`<tr><td>${nome}<br><small>${atual ? `${dizer('versão', 'version')} ${atual.versao}` : dizer('ainda sem texto', 'no text yet')}</small></td>
      <td>${botoes('modulos/textos', { modulo }, 'publicar', { sim: `${dizer('Publicar a versão', 'Publish version')} ${(atual?.versao ?? 0) + 1}` }, campos)}</td></tr>`;
  });
  return quadro(
    dizer('Textos das autorizações por módulo', 'Texts of the consents by module'),
    await Promise.all(linhas),
  );
};

export const decisoes = [pedidosDosClubes, textos];
