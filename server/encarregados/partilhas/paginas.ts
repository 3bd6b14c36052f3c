import type { AnaliseLida } from '@/data/api';
import { medidas } from '@/pose/medidas.textos';
import type { Textos } from '@/shell/textos';
import { alturaDe, curva, LARGURA } from '@/ui/curva';
import { diaMesAno } from '@/ui/datas';
import { type Html, html } from '../../dev/html';
import { paginaPublica } from '../../dev/paginaPublica';
import type { MedicaoLida } from '../../nucleo/corpoDoAtleta';
import { diaLocal } from '../../nucleo/diaLocal';

const comoPagina = (corpo: Html) => paginaPublica('Dados partilhados', corpo);

/**
 * The page of a link that doesn't open: the same for an address that never was, one that ran out and one that was
 * withdrawn.
 */
export const paginaFechada = () =>
  comoPagina(html`<h1>Esta ligação não abre</h1>
    <p>O endereço pode estar incompleto, o prazo pode ter acabado, ou o acesso foi retirado.</p>
    <p>Se ainda precisas destes dados, pede uma nova ligação a quem te enviou esta.</p>`);

/** The page that asks for the code. It names nobody: whoever has only the address learns nothing. */
export const paginaDoCodigo = (erro?: string) =>
  comoPagina(html`<h1>Dados partilhados contigo</h1>
    <p>Escreve o código que te deram por telefone ou pessoalmente.</p>
    <form method="post" autocomplete="off">
      <label for="codigo">Código</label>
      <input id="codigo" name="codigo" required autofocus maxlength="20" autocapitalize="characters" spellcheck="false">
      ${erro && html`<p class="e" role="alert">${erro}</p>`}
      <button>Abrir</button>
    </form>`);

const numero = (valor: number) => valor.toLocaleString('pt-PT', { maximumFractionDigits: 3 });

const ALTURA = 130;
const TIPOS = [
  { tipo: 'altura', nome: 'Altura', unidade: 'cm' },
  { tipo: 'peso', nome: 'Peso', unidade: 'kg' },
] as const;

function desenho(valores: readonly number[]): Html {
  const pontos = curva(valores, ALTURA).map(({ x, y }) => ({ x: x.toFixed(1), y: y.toFixed(1) }));
  return html`<svg viewBox="0 0 ${LARGURA} ${ALTURA}" aria-hidden="true">
    ${[0.25, 0.5, 0.75].map((f) => html`<path d="M0 ${alturaDe(f, ALTURA)}H${LARGURA}" stroke="var(--l)"/>`)}
    <polyline points="${pontos.map(({ x, y }) => `${x},${y}`).join(' ')}" fill="none" stroke="var(--a)" stroke-width="2.5"/>
    ${pontos.map(({ x, y }) => html`<circle cx="${x}" cy="${y}" r="3.5" fill="var(--a)"/>`)}
  </svg>`;
}

const crescimento = (medicoes: readonly MedicaoLida[]) => html`<section><h2>Peso e altura</h2>
  ${!medicoes.length && html`<p class="m">Ainda não há medições registadas.</p>`}
  ${TIPOS.map(({ tipo, nome, unidade }) => {
    const suas = medicoes.filter((m) => m.tipo === tipo);
    if (!suas.length) return '';
    return html`<div class="c"><h3>${nome}</h3>
      ${suas.length > 1 && desenho(suas.map(({ valor }) => valor))}
      <table>${suas
        .toReversed()
        .map(
          (m) => html`<tr><td>${diaMesAno(m.medido_em)}</td><td>${numero(m.valor)} ${unidade}</td></tr>`,
        )}</table></div>`;
  })}</section>`;

const VISTAS = { frontal: 'vista de frente', lateral: 'vista de lado' };

/** A measure's name in plain words, for somebody who has never seen what the analysis service calls it. */
const nomeDaMedida = (nome: string) => (medidas as Textos)[nome]?.pt ?? nome.replaceAll('_', ' ');

function analise({ vista, metricas, createdAt }: AnaliseLida): Html {
  const linhas = Object.entries(metricas).flatMap(([nome, { valor, std }]) =>
    valor === null
      ? []
      : html`<tr><td>${nomeDaMedida(nome)}</td><td>${numero(valor)}${std ? ` ± ${numero(std)}` : ''}</td></tr>`,
  );
  return html`<div class="c"><h3>${diaMesAno(diaLocal(createdAt))} · ${VISTAS[vista]}</h3>
    ${linhas.length ? html`<table>${linhas}</table>` : html`<p class="m">Sem valores medidos.</p>`}</div>`;
}

const postura = (analises: readonly AnaliseLida[] | null) => html`<section><h2>Análises de postura</h2>
  ${
    analises?.length
      ? html`<p class="m">Valores medidos em vídeo. São uma medição do movimento, não um diagnóstico.</p>${analises.map(analise)}`
      : html`<p class="m">${analises ? 'Ainda não há análises.' : 'A análise técnica está desligada pelo encarregado de educação.'}</p>`
  }</section>`;

interface Dados {
  nome: string;
  /** When the link stops opening. */
  ate: string;
  /** Undefined for what the guardian didn't choose. */
  medicoes: readonly MedicaoLida[] | undefined;
  /** Null while technical analysis is switched off. */
  analises: readonly AnaliseLida[] | null | undefined;
}

export const paginaDosDados = ({ nome, ate, medicoes, analises }: Dados) =>
  comoPagina(html`<h1>${nome}</h1>
    <p class="m">Dados de saúde, só para consulta. A ligação abre até ${diaMesAno(diaLocal(ate))}, se não for retirada antes.</p>
    ${medicoes && crescimento(medicoes)}${analises !== undefined && postura(analises)}`);
