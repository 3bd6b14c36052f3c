import type { DadosDoEvento } from '@/data/api';

type Quem = string | null;

/** What a coach's book adds up to, in the order of its lines and without the app's or the server's rules. */
export function contar(titulares: readonly string[], caderno: readonly DadosDoEvento[], duracao: number) {
  const emCampo = new Set<Quem>(titulares);
  const [avisadas, expulsas] = [new Set<Quem>(), new Set<Quem>()];
  const minutos = new Map<Quem, number>();
  let naBaliza: Quem = titulares[0] ?? null;
  const sofridos = new Map<Quem, number>([[naBaliza, 0]]);
  const golos = { nossos: 0, deles: 0 };
  const somar = (contas: Map<Quem, number>, quem: Quem, n: number) => contas.set(quem, (contas.get(quem) ?? 0) + n);

  let agora = 0;
  const jogarAte = (minuto: number) => {
    const jogados = Math.min(minuto, duracao) - Math.min(agora, duracao);
    for (const quem of emCampo) somar(minutos, quem, jogados);
    agora = minuto;
  };
  for (const { minuto, tipo, atleta_id: quem, atleta2_id: entra } of caderno) {
    jogarAte(Math.max(agora, minuto));
    if (tipo === 'golo') golos.nossos++;
    if (tipo === 'golo_sofrido') golos.deles++;
    if (tipo === 'golo_sofrido' && emCampo.has(naBaliza)) somar(sofridos, naBaliza, 1);
    if (tipo === 'vermelho' || (tipo === 'amarelo' && avisadas.has(quem))) {
      emCampo.delete(quem);
      expulsas.add(quem);
    }
    if (tipo === 'amarelo') avisadas.add(quem);
    if (tipo !== 'substituicao') continue;
    emCampo.delete(quem);
    emCampo.add(entra);
    if (!emCampo.has(naBaliza)) naBaliza = entra;
    somar(sofridos, naBaliza, 0);
  }
  jogarAte(duracao);
  return { emCampo, expulsas, minutos, sofridos, golos };
}
