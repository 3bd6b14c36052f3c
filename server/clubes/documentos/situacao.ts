import { estadoDaValidade } from '@/club/documentos/estadoDaValidade';
import type { Documento, SinaisDoClube, SituacaoDoTipo, TipoDocumento } from '@/data/api';
import { addDays } from '@/data/dias';

type Tipo = Omit<TipoDocumento, 'id' | 'ativo' | 'fabrica'>;
/** One athlete's documents at one club, the newest first. */
type Enviados = readonly Pick<Documento, 'tipo' | 'estado' | 'validade' | 'motivo' | 'enviado_em'>[];

/** After so many days nobody waits any more for the office to look at a file. */
const DIAS_DE_ESPERA = 60;

const ultimoDia = ({ validade }: Pick<Documento, 'validade'>) => validade ?? '9999-12-31';

/** The validated document of a type that lasts longest, and how far it reaches. */
function emVigor({ chave, tem_validade }: Tipo, enviados: Enviados, hoje: string) {
  const [melhor] = enviados
    .filter(({ tipo, estado }) => tipo === chave && estado === 'validado')
    // Photos were once validated with a date too.
    .map(({ validade }) => ({ validade: tem_validade ? validade : null }))
    .sort((a, b) => ultimoDia(b).localeCompare(ultimoDia(a)));
  if (!melhor) return { estado: 'em_falta', validade: null } as const;
  return { estado: estadoDaValidade(melhor.validade, hoje), validade: melhor.validade };
}

/**
 * How a type of document stands. Until it is in order, the file that was sent to mend that says more than the one in
 * force.
 */
function estadoDoTipo(
  tipo: Tipo,
  enviados: Enviados,
  hoje: string,
): Pick<SituacaoDoTipo, 'estado' | 'validade' | 'motivo'> {
  const vigente = emVigor(tipo, enviados, hoje);
  if (vigente.estado === 'em_dia') return vigente;
  const doTipo = enviados.filter((documento) => documento.tipo === tipo.chave);
  const daVigente = doTipo.findIndex(({ estado, validade }) => estado === 'validado' && validade === vigente.validade);
  // A file that the office passed over when it validated a later one waits for nobody, unless it is a renewal.
  const eRenovacao = ({ validade, enviado_em }: Enviados[number]) =>
    estadoDaValidade(validade, hoje) === 'em_dia' && enviado_em >= addDays(hoje, -DIAS_DE_ESPERA);
  // Nor does one that expired while it waited, or that came long ago with a mistyped date, like the day of the exam.
  const caducouAEspera = ({ validade, enviado_em }: Enviados[number]) =>
    estadoDaValidade(validade, hoje) === 'caducado' &&
    (enviado_em.slice(0, 10) < ultimoDia({ validade }) || enviado_em < addDays(hoje, -DIAS_DE_ESPERA));
  const pendente = doTipo.find(
    (documento, i) =>
      documento.estado === 'pendente' &&
      !caducouAEspera(documento) &&
      (daVigente < 0 || i < daVigente || eRenovacao(documento)),
  );
  if (pendente) return { estado: 'por_validar', validade: pendente.validade };
  const [ultimo] = doTipo;
  return ultimo?.estado === 'recusado' ? { ...vigente, estado: 'recusado', motivo: ultimo.motivo } : vigente;
}

export const situacaoDosTipos = (tipos: readonly Tipo[], enviados: Enviados, hoje: string): SituacaoDoTipo[] =>
  tipos.map((tipo) => {
    const { chave, nome, tem_validade, obrigatorio } = tipo;
    return { tipo: chave, nome, tem_validade, obrigatorio, ...estadoDoTipo(tipo, enviados, hoje) };
  });

/** Whether an athlete is in order. Only validated documents count: one that waits for the office mends nothing yet. */
export function sinaisDosDocumentos(
  tipos: readonly Tipo[],
  enviados: Enviados,
  hoje: string,
): Pick<SinaisDoClube, 'documentos_em_dia' | 'em_falta' | 'a_caducar'> {
  const com = (...estados: SituacaoDoTipo['estado'][]) =>
    tipos.filter((tipo) => estados.includes(emVigor(tipo, enviados, hoje).estado));
  const em_falta = com('em_falta', 'caducado').flatMap(({ nome, obrigatorio }) => (obrigatorio ? nome : []));
  const a_caducar = com('a_caducar').map(({ nome }) => ({ nome }));
  return { documentos_em_dia: em_falta.length === 0, em_falta, a_caducar };
}
