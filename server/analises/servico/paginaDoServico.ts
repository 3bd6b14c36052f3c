import type { Db } from '@/data/db';
import { PESSOAS } from '../../amostra/pessoas.dados';
import { botoes, quadro } from '../../dev/formularios';
import { type Html, html, pagina } from '../../dev/html';
import { dizer } from '../../dev/lingua';
import { voltar } from '../../dev/paginasDeDecisao';
import { type RespostaCombinada, SEM_COMBINAR, TIPOS } from './respostas';

const TELEFONES = PESSOAS.flatMap(({ quem, edicoes }) => edicoes.map((edicao) => `${quem}.${edicao}`));
const METRICAS = '{"racio_apoios": {"valor": 0.85, "std": 0.04}}';

const campo = (rotulo: string, controlo: Html) =>
  html`<label style="display:grid;gap:2px;width:100%"><small>${rotulo}</small>${controlo}</label>`;

function combinada({ id, telefone, resposta }: { id: number; telefone: string; resposta: string }): Html {
  const { tipo, demoraMs = 0, estado, metricas }: RespostaCombinada = JSON.parse(resposta);
  const pormenor = tipo === 'metricas' ? JSON.stringify(metricas) : tipo.startsWith('recusar') && estado;
  return html`<tr><td>${telefone || dizer('pelo cabo', 'by cable')}</td><td>${TIPOS[tipo]()}<br><small>${pormenor}</small></td>
    <td>${demoraMs} ms</td><td>${botoes('servico-de-analise/retirar', {}, 'id', { [id]: dizer('Retirar', 'Remove') })}</td></tr>`;
}

export async function paginaDoServico(db: Db): Promise<string> {
  const combinadas = await db.all<Parameters<typeof combinada>[0]>('SELECT * FROM respostas_combinadas ORDER BY id');
  const tipos = Object.entries(TIPOS).map(([tipo, rotulo]) => html`<option value="${tipo}">${rotulo()}</option>`);
  return pagina(
    dizer('Serviço de análise', 'Analysis service'),
    html`<h1>${dizer('Serviço de análise', 'Analysis service')}</h1>
    <p><strong>${dizer('Este serviço não mede nada: não olha para o vídeo, e os números que dá são exemplos.', 'This service measures nothing: it does not look at the video, and the figures that it gives are examples.')}</strong></p>
    <p class="m">${dizer(
      `Faz as vezes do serviço remoto, e não guarda o vídeo. Cada envio de um telefone gasta a primeira resposta da sua lista; sem nenhuma, responde «${TIPOS[SEM_COMBINAR.tipo]()}» ao fim de ${SEM_COMBINAR.demoraMs / 1000} segundos.`,
      `It stands in for the remote service, and keeps no video. Each upload of a phone takes the first answer off its list; without one it answers “${TIPOS[SEM_COMBINAR.tipo]()}” after ${SEM_COMBINAR.demoraMs / 1000} seconds.`,
    )}</p>
    ${voltar()}<h2>${dizer('Combinar uma resposta', 'Set an answer')}</h2>
    <form method="post" action="/_dev/servico-de-analise" class="c" style="max-width:520px">
      ${campo(dizer('Telefone (vazio para um ligado pelo cabo)', 'Phone (empty for one on the cable)'), html`<input name="telefone" list="telefones" value="${combinadas.at(-1)?.telefone ?? TELEFONES[0]}">`)}
      <datalist id="telefones">${TELEFONES.map((nome) => html`<option value="${nome}">`)}</datalist>
      ${campo(dizer('Resposta', 'Answer'), html`<select name="tipo">${tipos}</select>`)}
      ${campo(dizer('Demora, em milissegundos', 'Delay, in milliseconds'), html`<input name="demoraMs" type="number" min="0" value="${SEM_COMBINAR.demoraMs}">`)}
      ${campo(dizer('Estado de uma recusa', 'Status of a refusal'), html`<input name="estado" type="number" min="400" max="599" value="503">`)}
      ${campo(dizer('Métricas', 'Metrics'), html`<input name="metricas" value="${METRICAS}">`)}
      <button class="l p">${dizer('Juntar à lista', 'Add to the list')}</button>
    </form>
    ${quadro(dizer('Próximas respostas', 'Next answers'), combinadas.map(combinada))}`,
  );
}
