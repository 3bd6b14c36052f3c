import type { Db } from '@/data/db';
import type { User } from '@/data/tipos';
import { enderecoDe, VOLTA } from '@/e2e/volta';
import { caminho } from '@/shell/rotas';
import { emailDe } from '../amostra/amostra';
import { PESSOAS, type Pessoa } from '../amostra/pessoas.dados';
import { type Condicoes, EDICOES, type Telefones } from '../http/telefones';
import type { Comandos } from '../radio/criarComandos';
import { Html, html, pagina } from './html';
import { NOVOS } from './inicio';
import { REGISTOS_DO_SERVICO } from './inicio.textos';
import { dizer, linguaDaPagina } from './lingua';
import { MODOS, type Modo } from './modos';
import { voltar } from './paginasDeDecisao';

const emScript = (valor: unknown) => new Html(JSON.stringify(valor).replaceAll('<', '\\u003c'));

interface Entrada {
  /** Null leaves whoever is signed in on the phone. */
  login: { token: string; user: User } | null;
  lingua: string | null;
  /** How many times their normal size the phone's letters get. */
  letra: string | null;
  /** An athlete without a profile begins with that, as after a sign-in. */
  semPerfil: boolean;
}

/**
 * Stores a sign-in as the phone's secure store would, and goes to the app: to the path after a `#`, else to the first
 * screen. Somebody who is signed in already has answered long ago whether the app may send notices, so it doesn't ask.
 */
export const paginaDeEntrada = ({ login, lingua, letra, semPerfil }: Entrada): string =>
  pagina(
    '…',
    html`<script>{
      const { login, lingua, letra, inicio } = ${emScript({ login, lingua, letra: Number(letra), inicio: caminho(semPerfil ? 'onboarding' : 'index') })};
      if (lingua) localStorage.setItem('lingua', lingua);
      const antes = JSON.parse(localStorage.getItem('telefone') ?? '{}');
      const telefone = { ...(login && { permissaoDeAvisos: 'granted' }), ...antes, ...(letra && { letra }) };
      localStorage.setItem('telefone', JSON.stringify(telefone));
      if (login) {
        localStorage.setItem('segredo:authToken', login.token);
        localStorage.setItem('segredo:authUser', JSON.stringify(login.user));
      }
      location.replace(location.origin + '/' + (location.hash.slice(1) || inicio).slice(1));
    }</script>`,
  );

const modoDe = (condicoes: Condicoes): Modo =>
  condicoes.semRede
    ? 'semRede'
    : condicoes.atrasoMs
      ? 'lento'
      : ((Object.keys(MODOS) as Modo[]).find((m) => {
          const { falhas } = MODOS[m].condicoes as Partial<Condicoes>;
          return falhas?.[0]?.efeito === condicoes.falhas[0]?.efeito;
        }) ?? 'normal');

interface Contexto {
  telefones: Telefones;
  comandos: Comandos;
  porta: number;
}

function rede({ telefones }: Contexto, telefone: string): Html {
  const atual = modoDe(telefones.condicoes(telefone));
  return html`<details${new Html(atual === 'normal' ? '' : ' open')}><summary class="m">${dizer('Rede', 'Network')}: ${MODOS[atual].rotulo()}</summary>
    <form method="post" action="/_dev/telefones/${telefone}" class="b">${(Object.keys(MODOS) as Modo[]).map(
      (modo) =>
        html`<button name="modo" value="${modo}" aria-pressed="${modo === atual}">${MODOS[modo].rotulo()}</button>`,
    )}</form></details>`;
}

function registosDoServico(origem: string, { quem }: Pessoa): Html {
  return html`<p class="m">${dizer('Registos do serviço:', "The service's records:")}</p><div class="b">${REGISTOS_DO_SERVICO.map(
    ({ rota, nome }) =>
      html`<a class="l" href="${origem}/_dev/entrar?como=${quem}#${caminho(rota)}">${nome[linguaDaPagina()]}</a>`,
  )}</div>`;
}

/** Sizes in which a phone can be opened, as its settings would have them. */
const LETRAS = [
  ['1', () => 'normal'],
  ['1.3', () => dizer('grande', 'large')],
  ['2', () => dizer('enorme', 'huge')],
] as const;

function cartao(contexto: Contexto, telefone: string, pessoa?: Pessoa): Html {
  const origem = `http://${telefone}.localhost:${contexto.porta}`;
  return html`<section class="c"><h3>${pessoa?.nome ?? dizer('Telefone novo', 'New phone')}</h3>
    ${pessoa ? html`<p class="m">${pessoa.nota[linguaDaPagina()]}</p><small>${emailDe(pessoa.quem)}</small>` : html`<p class="m">${dizer('Sem conta.', 'No account.')}</p>`}
    <div class="b">
      ${pessoa && html`<a class="l p" href="${origem}/_dev/entrar?como=${pessoa.quem}">${dizer('Abrir com sessão', 'Open signed in')}</a>`}
      <a class="l" href="${origem}/">${pessoa ? dizer('Abrir como está', 'Open as it is') : dizer('Abrir', 'Open')}</a>
    </div><p class="m">${dizer('Letra', 'Letters')}: ${LETRAS.map(([letra, nome]) => html`<a href="${origem}/_dev/entrar?letra=${letra}">${nome()}</a> `)}</p>
    ${pessoa?.is_admin && registosDoServico(origem, pessoa)}${rede(contexto, telefone)}${contexto.comandos.painel(telefone)}</section>`;
}

/** Each phone with its network, its radio and its clock. */
export function paginaDosTelefones(contexto: Contexto): string {
  return pagina(
    dizer('Telefones', 'Phones'),
    html`<h1>${dizer('Telefones', 'Phones')}</h1>${voltar()}
    <p class="m">${dizer('Cada endereço é um telefone, com os seus dados e a sua rede. Abre cada um num só separador.', 'Each address is a phone, with its own data and its own network. Open each in one tab only.')}</p>
    ${Object.entries(EDICOES).map(
      ([id, { nome, para }]) => html`<h2>${nome} <small>${para[linguaDaPagina()]}</small></h2><div class="g">
        ${PESSOAS.filter((p) => p.edicoes.some((edicao) => edicao === id)).map((p) => cartao(contexto, `${p.quem}.${id}`, p))}
        ${NOVOS.map((n) => cartao(contexto, `${n}.${id}`))}</div>`,
    )}`,
  );
}

/** A link for each stop of the tour. One whose sample record is gone, as a person may have deleted it, has none. */
async function ecras(db: Db, porta: number, edicao: string): Promise<Html> {
  const ligacoes = VOLTA.filter((paragem) => paragem.edicao === edicao).map(async (paragem) => {
    const { nome, quem } = paragem;
    const caminho = await enderecoDe(paragem, db).catch(() => null);
    const origem = `http://${quem ?? 'ninguem'}.${edicao}.localhost:${porta}`;
    const destino = quem ? `${origem}/_dev/entrar?como=${quem}#${caminho}` : origem + caminho;
    return caminho && html`<a class="l" href="${destino}">${nome} <small>${quem}</small></a>`;
  });
  return html`<h2 id="${edicao}">${EDICOES[edicao]?.nome}</h2><div class="b">${await Promise.all(ligacoes)}</div>`;
}

export async function paginaDosEcras(db: Db, porta: number): Promise<string> {
  const dasEdicoes = await Promise.all(Object.keys(EDICOES).map((id) => ecras(db, porta, id)));
  return pagina(
    dizer('Ecrãs', 'Screens'),
    html`<h1>${dizer('Ecrãs', 'Screens')}</h1>${voltar()}<p class="m">${dizer('Cada ecrã abre no telefone de quem o nome diz.', 'Each screen opens on the phone of the person it names.')}</p>${dasEdicoes}`,
  );
}
