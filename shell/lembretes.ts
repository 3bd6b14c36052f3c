/** The height and weight reminder: how often to measure, and when the next notice is due. */
const DIA_MS = 86_400_000;

/** Those growing fastest measure every three months, everybody else every six. */
export function cadenciaMedicaoDias(idade: number | null | undefined): number {
  return idade != null && idade >= 12 && idade <= 15 ? 90 : 180;
}

interface EstadoDoLembrete {
  atrasado: boolean;
  diasDesde?: number;
  cadenciaDias: number;
}

export function estadoLembrete(
  ultimaMedicao: string | null | undefined,
  idade: number | null | undefined,
  agora = Date.now(),
): EstadoDoLembrete {
  const cadenciaDias = cadenciaMedicaoDias(idade);
  const ultima = Date.parse(ultimaMedicao ?? '');
  if (Number.isNaN(ultima)) return { atrasado: true, cadenciaDias };
  const diasDesde = Math.floor((agora - ultima) / DIA_MS);
  return { atrasado: diasDesde >= cadenciaDias, diasDesde, cadenciaDias };
}

/** When the reminder appears: a cadence after the last measurement, at 18:00, and always later than now. */
export function proximoLembrete(ultimaMedicao: string | null, idade: number | null, agora = Date.now()): Date {
  const base = ultimaMedicao ? Date.parse(ultimaMedicao) : agora;
  let quando = (Number.isNaN(base) ? agora : base) + cadenciaMedicaoDias(idade) * DIA_MS;
  if (quando <= agora) quando = agora + DIA_MS;
  const asSeis = new Date(quando).setHours(18, 0, 0, 0);
  return new Date(asSeis > agora ? asSeis : asSeis + DIA_MS);
}
