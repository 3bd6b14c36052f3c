import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { vi } from 'vitest';
import { criarRede } from './rede.apoio';
import { criarAcaso, criarRelogio } from './relogio.apoio';
import { criarServico } from './servico.apoio';
import { criarTelefone, type Telefone } from './telefone.apoio';

/** The seeds that `SEMENTES` names, as `7` or `1-500`; without it, these. */
export function sementes(habituais: string): number[] {
  const [primeira = 1, ultima = primeira] = (process.env.SEMENTES ?? habituais).split('-').map(Number);
  return Array.from({ length: ultima - primeira + 1 }, (_, i) => primeira + i);
}

/** A server, a network and a clock of their own, with as many phones as a test needs. */
export async function criarMundo(semente = 1) {
  const pasta = mkdtempSync(join(tmpdir(), 'telefones-'));
  const acaso = criarAcaso(semente);
  const relogio = criarRelogio();
  relogio.instalar();
  const servico = await criarServico();
  const rede = criarRede(servico, relogio, acaso);
  rede.instalar();
  const telefones: Telefone[] = [];
  return {
    acaso,
    relogio,
    servico,
    rede,
    async telefone(nome = 'um'): Promise<Telefone> {
      const telefone = criarTelefone(nome, { relogio, rede, acaso, pasta });
      telefones.push(telefone);
      await telefone.ligar();
      return telefone;
    },
    async fechar(): Promise<void> {
      for (const telefone of telefones) await telefone.matar();
      await servico.db.close();
      vi.unstubAllGlobals();
      vi.useRealTimers();
      rmSync(pasta, { recursive: true, force: true });
    },
  };
}
export type Mundo = Awaited<ReturnType<typeof criarMundo>>;
