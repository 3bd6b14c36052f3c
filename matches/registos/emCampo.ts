import type { DadosDoEvento, LinhaDeConvocatoria } from '@/data/api';
import { porMinuto } from './eventos';

export interface EstadoEmCampo {
  /** The remaining starters, then whoever came on. */
  emCampo: string[];
  expulsos: string[];
  substituidos: string[];
}

export const titularesDe = (linhas: readonly Pick<LinhaDeConvocatoria, 'atleta_id' | 'titular'>[]): string[] =>
  linhas.filter(({ titular }) => titular).map(({ atleta_id }) => atleta_id);

/** A pitch on which events are played one by one, for whoever needs to look between two of them. */
export function criarCampo(titulares: readonly string[]) {
  const emCampo = new Set(titulares);
  const expulsos = new Set<string>();
  const substituidos = new Set<string>();
  const avisados = new Set<string>();

  function jogar({ tipo, atleta_id: atleta, atleta2_id: entra }: DadosDoEvento): void {
    if (!atleta) return;
    if (tipo === 'substituicao' && entra) {
      emCampo.delete(atleta);
      emCampo.add(entra);
      substituidos.add(atleta);
    } else if (tipo === 'vermelho' || (tipo === 'amarelo' && avisados.has(atleta))) {
      emCampo.delete(atleta);
      expulsos.add(atleta);
    } else if (tipo === 'amarelo') {
      avisados.add(atleta);
    }
  }

  return { emCampo, expulsos, substituidos, jogar };
}

export function quemEstaEmCampo(titulares: readonly string[], eventos: readonly DadosDoEvento[]): EstadoEmCampo {
  const { emCampo, expulsos, substituidos, jogar } = criarCampo(titulares);
  for (const evento of porMinuto(eventos)) jogar(evento);
  return { emCampo: [...emCampo], expulsos: [...expulsos], substituidos: [...substituidos] };
}

export interface JogadoresAoMinuto {
  emCampo: string[];
  noBanco: string[];
  convocados: string[];
  semOnze: boolean;
  /** Without a line-up, everybody who is called up. */
  quemJoga: string[];
}

type Evento = DadosDoEvento & { id?: number };

const mais = (ids: readonly string[], outro?: string | null) => [...new Set(outro ? [...ids, outro] : ids)];

/** Who may be chosen at a minute. The event being edited leaves the replay, but its own players stay on offer. */
export function candidatos(
  linhas: readonly Pick<LinhaDeConvocatoria, 'atleta_id' | 'estado' | 'titular'>[],
  eventos: readonly Evento[],
  regressoPermitido: boolean | undefined,
  minuto: number | null,
  editado?: Evento | null,
): JogadoresAoMinuto {
  const ateAi = eventos.filter((e) => e.minuto <= (minuto ?? 999) && !(editado && e.id === editado.id));
  const titulares = titularesDe(linhas);
  const convocados = linhas.filter((l) => l.estado === 'convocado').map((l) => l.atleta_id);
  const estado = quemEstaEmCampo(titulares, ateAi);
  const naoEntram = [
    ...estado.emCampo,
    ...estado.expulsos,
    ...(regressoPermitido === false ? estado.substituidos : []),
  ];
  const suplentes = convocados.filter((id) => !naoEntram.includes(id));

  const emCampo = mais(estado.emCampo, editado?.atleta_id);
  const semOnze = titulares.length === 0;
  const noBanco = mais(suplentes, editado?.atleta2_id);
  return { emCampo, noBanco, convocados, semOnze, quemJoga: semOnze ? convocados : emCampo };
}
