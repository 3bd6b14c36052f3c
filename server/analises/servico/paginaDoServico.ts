import type { Db } from '@/data/db';
import { PESSOAS } from '../../amostra/pessoas.dados';
import { botoes, quadro } from '../../dev/formularios';
import { type Html, html, pagina } from '../../dev/html';
import { type RespostaCombinada, SEM_COMBINAR, TIPOS } from './respostas';

const TELEFONES = PESSOAS.flatMap(({ quem, edicoes }) => edicoes.map((edicao) => `${quem}.${edicao}`));
const METRICAS = '{"racio_apoios": {"valor": 0.85, "std": 0.04}}';

const campo = (rotulo: string, controlo: Html) =>
  html`<label style="display:grid;gap:2px;width:100%"><small>${rotulo}</small>${controlo}</label>`;

function combinada({ id, telefone, resposta }: { id: number; telefone: string; resposta: string }): Html {
  const { tipo, demoraMs = 0, estado, metricas }: RespostaCombinada = JSON.parse(resposta);
  const pormenor = tipo === 'metricas' ? JSON.stringify(metricas) : tipo.startsWith('recusar') && estado;
  return html`<tr><td>${telefone || 'pelo cabo'}</td><td>${TIPOS[tipo]}<br><small>${pormenor}</small></td>
    <td>${demoraMs} ms</td><td>${botoes('servico-de-analise/retirar', {}, 'id', { [id]: 'Retirar' })}</td></tr>`;
}

export async function paginaDoServico(db: Db, menu: Html): Promise<string> {
  const combinadas = await db.all<Parameters<typeof combinada>[0]>('SELECT * FROM respostas_combinadas ORDER BY id');
  const tipos = Object.entries(TIPOS).map(([tipo, rotulo]) => html`<option value="${tipo}">${rotulo}</option>`);
  return pagina(
    'Serviço de análise',
    html`<h1>Serviço de análise</h1>
    <p><strong>Este serviço não mede nada: não olha para o vídeo, e os números que dá são exemplos.</strong></p>
    <p class="m">Faz as vezes do serviço remoto, e não guarda o vídeo. Cada envio de um telefone gasta a primeira resposta
      da sua lista; sem nenhuma, responde «${TIPOS[SEM_COMBINAR.tipo]}» ao fim de ${SEM_COMBINAR.demoraMs / 1000} segundos.</p>
    ${menu}<h2>Combinar uma resposta</h2>
    <form method="post" action="/_dev/servico-de-analise" class="c" style="max-width:520px">
      ${campo('Telefone (vazio para um ligado pelo cabo)', html`<input name="telefone" list="telefones" value="${combinadas.at(-1)?.telefone ?? TELEFONES[0]}">`)}
      <datalist id="telefones">${TELEFONES.map((nome) => html`<option value="${nome}">`)}</datalist>
      ${campo('Resposta', html`<select name="tipo">${tipos}</select>`)}
      ${campo('Demora, em milissegundos', html`<input name="demoraMs" type="number" min="0" value="${SEM_COMBINAR.demoraMs}">`)}
      ${campo('Estado de uma recusa', html`<input name="estado" type="number" min="400" max="599" value="503">`)}
      ${campo('Métricas', html`<input name="metricas" value="${METRICAS}">`)}
      <button class="l p">Juntar à lista</button>
    </form>
    ${quadro('Próximas respostas', combinadas.map(combinada))}`,
  );
}
