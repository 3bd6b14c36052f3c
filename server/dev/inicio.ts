/*
 * Makes the start page, from which a visitor opens phones as one of the sample people or as
 * nobody. `paginaInicial` joins the fixed texts, the people, the editions and the tour's stops
 * into one document, with small functions inside it that share its port and language. Each link to
 * a phone comes from `enderecoDoTelefone`, which names the phone in the host and the person in the
 * query. The database is needed only to find where the tour's stops lie.
 */
import type { Db } from '@/data/db';
import { enderecoDe, VOLTA } from '@/e2e/volta';
import { caminho } from '@/shell/rotas';
import type { Textos } from '@/shell/textos';
import type { Lang } from '@/shell/traducao';
import { emailDe } from '../amostra/amostra';
import { PALAVRA_PASSE, PESSOAS, type Pessoa } from '../amostra/pessoas.dados';
import { EDICOES } from '../http/telefones';
import { type Html, html, pagina } from './html';
import { BASTIDORES, inicio, REGISTOS_DO_SERVICO } from './inicio.textos';
import { LINGUAS } from './lingua';

/**
 * One text in both languages, from which `paginaInicial` picks by `lingua`.
 */
type Par = Textos[string];

/** Phones fresh from the shop: nobody has signed in on them. */
export const NOVOS = ['novo1', 'novo2'];

/** Opens a phone in a language, signed in as this person or as it was left. */
function enderecoDoTelefone(telefone: string, porta: number, lingua: Lang, quem?: string): string {
  // Without `quem` nothing is spread, so the query holds only the language and the phone opens as
  // it was left. The phone's name is part of the host, which makes each phone an origin of its own
  // in the browser, with separate storage.
  const consulta = new URLSearchParams({ ...(quem && { como: quem }), lingua });
  return `http://${telefone}.localhost:${porta}/_dev/entrar?${consulta}`;
}

/**
 * The people with whom a visitor may begin, one of each kind. Each opens at a stop of the tour, whose picture is in
 * `imagens/`.
 */
export const COMECOS = [
  { paragem: 'home-treinador-gr', imagem: 'treinadora', papel: inicio.treinadora, diz: inicio.treinadoraTxt },
  { paragem: 'banco-cartao', imagem: 'treinador', papel: inicio.treinador, diz: inicio.treinadorTxt },
  { paragem: 'home-atleta', imagem: 'atleta', papel: inicio.atleta, diz: inicio.atletaTxt },
  { paragem: 'home-encarregada', imagem: 'encarregada', papel: inicio.encarregada, diz: inicio.encarregadaTxt },
  { paragem: 'visao-clube', imagem: 'clube', papel: inicio.clube, diz: inicio.clubeTxt },
];

/**
 * Each test runs over all the people on its own, so a person appears under each group that accepts
 * them, and under none if no test does. A coach who is an administrator is kept out of the first
 * group and stands under the service.
 */
const GRUPOS: { nome: Par; de: (pessoa: Pessoa) => boolean }[] = [
  { nome: inicio.treinadores, de: (p) => p.perfil.startsWith('treinador') && !p.is_admin },
  { nome: inicio.atletas, de: (p) => p.perfil === 'atleta' },
  { nome: inicio.encarregados, de: (p) => p.perfil === 'encarregado' },
  { nome: inicio.fisios, de: (p) => p.perfil === 'fisio' },
  { nome: inicio.clubes, de: (p) => p.perfil === 'dirigente' || p.perfil === 'administrativo' },
  { nome: inicio.servico, de: (p) => !!p.is_admin },
];

/**
 * These rules come after the shared ones, so at equal specificity they win: `main` is 1080px wide
 * here instead of 960px.
 */
const ESTILO = `
main{max-width:1080px;padding-top:20px}h1{font-size:clamp(30px,5.2vw,48px);line-height:1.12;letter-spacing:-.02em;margin:28px 0 14px}
h2{font-size:24px;letter-spacing:-.01em;margin:56px 0 6px}h3{font-size:15px}h2+p{max-width:68ch;margin-bottom:18px}
header{display:flex;justify-content:space-between;gap:12px 24px;flex-wrap:wrap;align-items:center;font-size:14px}header strong{color:var(--a)}
header nav{margin:0}header [aria-current]{color:var(--t);font-weight:600;text-decoration:none}.o{font-size:clamp(17px,2vw,20px);max-width:62ch;color:var(--m)}
.q{display:grid;gap:16px;grid-template-columns:repeat(5,1fr);margin:16px 0}.q a{display:flex;flex-direction:column;overflow:hidden;padding:0;color:inherit;text-decoration:none}
.q img{display:block;width:100%;height:auto;aspect-ratio:5/6;object-fit:cover;object-position:top;background:#080c09}.q div{display:flex;flex-direction:column;flex:1;gap:4px;padding:16px}
.q h3{font-size:19px}.q p{flex:1;font-size:15px}.q span{color:var(--a);font-size:15px;font-weight:600;white-space:nowrap;margin-top:8px}.q a:hover,.q a:focus-visible{border-color:var(--a)}
a:focus-visible{outline:2px solid var(--a);outline-offset:2px}.t{display:grid;gap:10px;grid-template-columns:repeat(auto-fit,minmax(280px,1fr))}.t .m{margin-top:4px}h2+.t,.t+.m{margin-top:14px}
.p{margin:0 0 12px;padding:4px 16px}.p h3{color:var(--m);padding:12px 0 4px}.p li{display:flex;justify-content:space-between;align-items:center;gap:6px 24px;padding:10px 0;border-top:1px solid var(--l)}
ul{list-style:none;margin:0;padding:0}.p .b{margin:0;flex:none}
@media(max-width:900px){.q{grid-template-columns:repeat(3,1fr)}}
@media(max-width:560px){.p li{display:block}.p .b{margin-top:8px}.q{grid-template-columns:1fr}.q a{flex-direction:row}.q img{width:38%;height:0;min-height:100%}}
`;

/** What somebody sees who opens the server for the first time. */
export async function paginaInicial(db: Db, porta: number, lingua: Lang): Promise<string> {
  const t = (par: Par) => par[lingua];
  // Without `nome` the link gets no label. The people's buttons show only the app's name, the same
  // in each row, so their label adds whose phone it opens.
  const ligacao = (href: string, texto: string, nome?: string) =>
    html`<a class="l" href="${href}"${nome && html` aria-label="${nome}"`}>${texto}</a>`;

  // A beginning names only its stop. The stop gives the person and the edition, and these two make
  // the phone's name.
  async function comeco({ paragem: nome, papel, diz, imagem }: (typeof COMECOS)[number]): Promise<Html> {
    const paragem = VOLTA.find((p) => p.nome === nome);
    const pessoa = PESSOAS.find((p) => p.quem === paragem?.quem);
    // A name in `COMECOS` that the tour lacks, or a stop whose person isn't in the sample, makes
    // the whole page fail, so keep the three lists in step.
    if (!paragem || !pessoa) throw new Error(`Ninguém da amostra abre «${nome}».`);
    // A stop's record, like a match, may have been deleted: the phone then opens at its first screen.
    const onde = await enderecoDe(paragem, db).catch(() => null);
    const telefone = enderecoDoTelefone(`${pessoa.quem}.${paragem.edicao}`, porta, lingua, pessoa.quem);
    // When `onde` is null the template prints nothing for it, and the link carries no fragment.
    return html`<a class="c" href="${telefone}${onde && `#${onde}`}">
      <img src="/_dev/imagens/${imagem}.${lingua}.webp" alt="" width="390" height="844">
      <div><h3>${t(papel)}</h3><small>${pessoa.nome} · ${EDICOES[paragem.edicao]?.nome}</small><p>${t(diz)}</p><span>${t(inicio.abrir)} →</span></div></a>`;
  }
  // The first call fixes the phone and the person, and the function it returns fits `map`. The
  // entry at index 0 follows a space, the later ones a dot.
  const registo =
    (telefone: string, quem: string) =>
    ({ rota, nome }: (typeof REGISTOS_DO_SERVICO)[number], n: number) =>
      html`${n ? ' · ' : ' '}<a href="${enderecoDoTelefone(telefone, porta, lingua, quem)}#${caminho(rota)}">${t(nome)}</a>`;
  // An administrator's row also links to the service's logs, opened on the phone of the first
  // edition in `edicoes`. An edition that `EDICOES` doesn't know is shown by its id.
  const linha = ({
    quem,
    nome,
    nota,
    edicoes,
    is_admin,
  }: Pessoa): Html => html`<li><div><strong>${nome}</strong> <small>${emailDe(quem)}</small>
    <p class="m">${t(nota)}${is_admin && REGISTOS_DO_SERVICO.map(registo(`${quem}.${edicoes[0]}`, quem))}</p></div><div class="b">${edicoes.map(
      (id) => {
        const app = EDICOES[id]?.nome ?? id;
        return ligacao(enderecoDoTelefone(`${quem}.${id}`, porta, lingua, quem), app, `${nome}, ${app}`);
      },
    )}</div></li>`;
  // No person is passed on, so these phones open without signing anybody in. Index 0 of `NOVOS` is
  // labelled as a new phone and the next as another.
  const edicao = ([id, { nome, para }]: [string, (typeof EDICOES)[string]]): Html => html`<section class="c">
    <h3>${nome}</h3><p class="m">${t(para)}</p><div class="b">
    ${NOVOS.map((novo, n) => ligacao(enderecoDoTelefone(`${novo}.${id}`, porta, lingua), t(n ? inicio.outroNovo : inicio.telefoneNovo)))}</div></section>`;

  // The beginnings are looked up at the same time, yet `Promise.all` keeps them in the order of
  // `COMECOS`. In the list of `BASTIDORES`, `caminho` is the entry's own path and hides the
  // imported function of that name. The language is passed to `pagina` explicitly, so the page
  // doesn't depend on `emLingua`.
  return pagina(
    t(inicio.titulo),
    html`<header><strong>${Object.values(EDICOES)
      .map(({ nome }) => nome)
      .join(' · ')}</strong>
      <nav aria-label="Língua / Language">${LINGUAS.map(
        (l) => html`<a href="/?lingua=${l}" lang="${l}" hreflang="${l}"${l === lingua && html` aria-current="true"`}>
          ${l === 'pt' ? 'Português' : 'English'}</a>`,
      )}</nav></header>
    <h1>${t(inicio.titulo)}</h1><p class="o">${t(inicio.oQueE)}</p>
    <h2>${t(inicio.comecar)}</h2><div class="q">${await Promise.all(COMECOS.map(comeco))}</div><p class="m">${t(inicio.comoFunciona)}</p>
    <h2>${t(inicio.edicoes)}</h2><div class="t">${Object.entries(EDICOES).map(edicao)}</div>
    <p class="m">${t(inicio.edicoesTxt)} <strong>${PALAVRA_PASSE}</strong></p>
    <h2>${t(inicio.pessoas)}</h2><p class="m">${t(inicio.pessoasTxt)}</p>
    ${GRUPOS.map(({ nome, de }) => html`<section class="c p"><h3>${t(nome)}</h3><ul>${PESSOAS.filter(de).map(linha)}</ul></section>`)}
    <h2>${t(inicio.bastidores)}</h2><p class="m">${t(inicio.bastidoresTxt)}</p>
    <div class="t">${BASTIDORES.map(({ caminho, nome, diz }) => html`<section class="c"><h3><a href="${caminho}">${t(nome)}</a></h3><p class="m">${t(diz)}</p></section>`)}
      <section class="c"><h3>${t(inicio.componentes)}</h3><p class="m">${t(inicio.componentesTxt)} ${Object.entries(
        EDICOES,
      ).map(
        ([id, { nome }], n) =>
          html`${n > 0 && ', '}<a href="http://galeria.${id}.localhost:${porta}/galeria?lang=${lingua}">${nome}</a>`,
      )}.</p></section>
      <section class="c"><h3>${t(inicio.calendario)}</h3><p class="m">${t(inicio.calendarioTxt)}
        <a href="/_dev/calendario.txt">${t(inicio.emTexto)}</a>, <a href="/_dev/calendario.pdf" download>${t(inicio.emPdf)}</a>.</p></section></div>`,
    { lingua, estilo: ESTILO },
  );
}
