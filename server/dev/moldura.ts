import type { Textos } from '@/shell/textos';
import { PESSOAS } from '../amostra/pessoas.dados';
import type { Destino } from '../http/telefones';
import { EDICOES } from '../http/telefones';
import { type Html, html } from './html';
import { moldura } from './inicio.textos';

/**
 * A text in both languages, of which the page shows its own: at first the start page's, then whichever the app speaks.
 */
const dito = ({ pt, en }: Textos[string]) => html`<span lang="pt">${pt}</span><span lang="en">${en}</span>`;

/**
 * What stands beside a phone in a wide window: whose it is, the way in while nobody is signed in, its Back key, and the
 * way to the others. In a narrow one the page doesn't even hold it, and it goes while a screen takes the whole window.
 */
export function molduraDe({ telefone }: Destino, porta: number): Html {
  const [quem = '', edicao = ''] = telefone.split('.');
  const pessoa = PESSOAS.find((p) => p.quem === quem);
  const inicio = (lingua: 'pt' | 'en') =>
    html`<a lang="${lingua}" href="http://localhost:${porta}/?lingua=${lingua}">← ${moldura.outros[lingua]}</a>`;
  return html`<template><aside id="moldura"><style>
    html,body{background:#e9e8e1}#root{box-shadow:0 0 0 1px #0002,0 8px 60px #0003}
    #moldura{position:fixed;top:0;left:0;width:calc(50% - 240px);padding:32px 28px;box-sizing:border-box;font:15px/1.5 system-ui,sans-serif;color:#5a645c}
    #moldura strong{display:block;font-size:20px;line-height:1.25;color:#1c211d}#moldura p{margin:0 0 20px}#moldura a{color:#20694a}
    #moldura kbd{font:inherit;font-size:13px;padding:1px 7px;border:1px solid #0003;border-radius:6px}
    html[lang=en] #moldura [lang=pt],html:not([lang=en]) #moldura [lang=en],.janela-inteira #moldura{display:none}
    @media(prefers-color-scheme:dark){html,body{background:#1b211d}#moldura{color:#a3aea5}#moldura strong{color:#eceee9}#moldura a{color:#7fd0a8}#moldura kbd{border-color:#fff4}}
    </style><p>${pessoa ? dito(moldura.telefoneDe) : ''}<strong>${pessoa?.nome ?? dito(moldura.telefoneNovo)}</strong>${EDICOES[edicao]?.nome}</p>
    ${pessoa && html`<p id="entrar"><a href="/_dev/entrar?como=${quem}">${dito(moldura.entrar)} ${pessoa.nome}</a></p>`}
    <p><kbd>Esc</kbd> ${dito(moldura.esc)}</p><p>${inicio('pt')}${inicio('en')}</p></aside></template><script>{
      const { content } = document.currentScript.previousElementSibling;
      document.documentElement.lang = localStorage.getItem('lingua') ?? 'pt';
      const larga = matchMedia('(min-width: 1000px)');
      const por = () => {
        document.getElementById('moldura')?.remove();
        if (larga.matches) document.body.append(content.cloneNode(true));
        if (localStorage.getItem('segredo:authToken')) document.getElementById('entrar')?.remove();
      };
      larga.addEventListener('change', por);
      por();
    }</script>`;
}
