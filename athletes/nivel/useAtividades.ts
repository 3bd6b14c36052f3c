import { textoDaFalha } from '@/shell/falha';
import { usePrimeiroDoTelefone } from '@/shell/usePrimeiroDoTelefone';
import { buscarAtividades, carregarAtividades } from './atividades';

const SEM_CONTA = { atividades: [], falha: null };

async function ler() {
  const falhas: string[] = [];
  const atividades = await carregarAtividades((erro) => falhas.push(textoDaFalha(erro)));
  return { atividades, falha: falhas[0] ?? null };
}

/** What the phone knows, at once; and again when the server has answered. */
export function useAtividades() {
  const carga = usePrimeiroDoTelefone('atividades', ler, (token) => buscarAtividades(token).then(() => true));
  return carga.estado === 'semLogin' ? { ...carga, dados: SEM_CONTA } : carga;
}
