import type { DadosDaFicha, DadosDoEvento, LinhaDeConvocatoria } from '@/data/api';
import { t } from '@/shell/traducao';
import { quemEstaEmCampo, titularesDe } from '../registos/emCampo';
import { queContaCom } from '../registos/encaixar';
import { contagemDeGolos, porMinuto } from '../registos/eventos';
import { nomeDe, porNumero } from '../registos/nomes';
import { type EventoVisto, eventosVistos, type OperacaoDaFila } from './fila';

const ULTIMOS = 5;

export const temOnze = ({ convocatoria }: DadosDaFicha): boolean =>
  convocatoria.some(({ estado, titular }) => estado === 'convocado' && titular);

/** The match as it stands, with the records that still wait. */
export function quadroDoJogo(ficha: DadosDaFicha, fila: readonly OperacaoDaFila[]) {
  const eventos = eventosVistos(ficha.eventos, fila);
  const plantel = ficha.convocatoria.filter(({ estado }) => estado === 'convocado').sort(porNumero);
  const titulares = titularesDe(plantel);
  const { emCampo, expulsos, substituidos } = quemEstaEmCampo(titulares, eventos);
  // Without a line-up anybody may have started: only who has come on since is surely on the pitch.
  const todos = plantel.map(({ atleta_id }) => atleta_id);
  const podemJogar = titulares.length ? emCampo : quemEstaEmCampo(todos, eventos).emCampo;
  const regresso = ficha.regresso_permitido ?? true;
  const naoEntram = [...emCampo, ...expulsos, ...(regresso ? [] : substituidos)];
  return {
    eventos,
    plantel,
    emCampo: plantel.filter(({ atleta_id }) => podemJogar.includes(atleta_id)),
    noBanco: plantel.filter(
      (l) => !naoEntram.includes(l.atleta_id) && l.resposta !== 'nao_pode' && l.presente !== false,
    ),
    podemVerCartao: plantel.filter(({ atleta_id }) => !expulsos.includes(atleta_id)),
    regresso,
    limite: ficha.limite_substituicoes ?? null,
    substituicoes: eventos.filter(({ tipo }) => tipo === 'substituicao').length,
    golos: contagemDeGolos(eventos),
    ultimos: porMinuto(eventos).slice(-ULTIMOS).reverse(),
  };
}
export type QuadroDoJogo = ReturnType<typeof quadroDoJogo>;

/** What undoing a record would leave wrong among the match's `eventos`, or take from another phone. */
export function avisoAoDesfazer<E extends EventoVisto>(
  evento: E,
  eventos: readonly E[],
  plantel: readonly LinhaDeConvocatoria[],
): string | null {
  const seguinte = queContaCom(titularesDe(plantel), eventos, evento);
  const avisos = [
    evento.tambem_de_outro && t('banco.desfazerDeAmbos'),
    seguinte && t('banco.desfazerAssenta', { texto: textoDe(seguinte, plantel), min: seguinte.minuto }),
  ];
  return avisos.filter(Boolean).join('\n\n') || null;
}

export function textoDe(
  { tipo, atleta_id, atleta2_id }: DadosDoEvento,
  plantel: readonly LinhaDeConvocatoria[],
): string {
  const de = (id: string | null) => nomeDe(plantel.find((linha) => linha.atleta_id === id));
  const nome = de(atleta_id);
  switch (tipo) {
    case 'golo':
      return atleta_id ? t('banco.txtGolo', { nome }) : t('banco.txtAutogoloDeles');
    case 'golo_sofrido':
      return t('banco.txtSofrido');
    case 'substituicao':
      return t('banco.txtSub', { entra: de(atleta2_id), sai: nome });
    case 'amarelo':
      return t('banco.txtAmarelo', { nome });
    case 'vermelho':
      return t('banco.txtVermelho', { nome });
    default:
      // All other types are recorded on the sheet. The name alone wouldn't tell a save from an own goal.
      return `${t(`ficha.ev_${tipo}`)}: ${nome}`;
  }
}
