import type { DadosDaEntidade, IdentidadeDoClube, ValidacaoDoClube } from '@/data/api';
import { escreverMomento } from '@/shell/escreverMomento';
import { dataLocal } from '@/ui/datas';

type Registo = Record<keyof IdentidadeDoClube, string>;

export const REGISTO_VAZIO: Registo = {
  nome: '',
  sigla: '',
  numero_filiacao: '',
  nif: '',
  email: '',
  morada: '',
  codigo_postal: '',
  localidade: '',
};

/** What the form sends, or null while its name is too short. All else is for the server to judge. */
export function identidadeDe({ nome, ...opcionais }: Registo): IdentidadeDoClube | null {
  if (nome.trim().length < 2) return null;
  const aparados = Object.entries(opcionais).map(([campo, valor]) => [campo, valor.trim() || null]);
  return { nome: nome.trim(), ...Object.fromEntries(aparados) };
}

export function textoDoPapel(papel: DadosDaEntidade['papel']) {
  if (papel === 'admin') return 'subscricao.papelSuporte';
  return papel === 'coordenador' ? 'subscricao.papelCoordenador' : 'subscricao.papelDirigente';
}

/** What a club's page offers to whoever looks at it. */
export function oQueOferece({ entidade, papel }: DadosDaEntidade) {
  const validado = entidade.validacao?.estado === 'validada';
  return {
    validado,
    porValidar: validado ? null : entidade.validacao,
    enviaDocumento: papel === 'dirigente',
    secretaria: validado && papel !== 'coordenador',
    gereCoordenadores: papel === 'dirigente' || papel === 'admin',
  };
}

/** The validation card's texts; reason and deadline belong to a refusal only. */
export function cartaoDaValidacao({ estado, motivo, prazo }: ValidacaoDoClube) {
  const pendente = estado === 'pendente';
  const recusada = estado === 'recusada';
  const semDocumento = recusada ? 'subscricao.valRecusada' : 'subscricao.valPorValidar';
  return {
    titulo: pendente ? 'subscricao.valPendente' : semDocumento,
    explicacao: pendente ? 'subscricao.valPendenteTxt' : 'subscricao.valPorValidarTxt',
    botao: pendente ? 'subscricao.trocarDocumento' : 'subscricao.enviarDocumento',
    motivo: (recusada && motivo) || null,
    prazo: recusada && prazo ? dia(prazo) : null,
  } as const;
}

/** The long date. A bare date is the same day in every time zone. */
export function dia(data: string | null): string {
  if (!data) return '—';
  const meioDia = new Date(`${dataLocal(data)}T12:00:00`);
  if (Number.isNaN(meioDia.getTime())) return data;
  return escreverMomento(meioDia, { day: 'numeric', month: 'long', year: 'numeric' });
}
