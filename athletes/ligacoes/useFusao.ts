import { useState } from 'react';
import { apiMergeAtletas, type LigacaoDoTreinador, recusouDeVez } from '@/data/api';
import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import { anotarFusao, esquecerFusao, listAtletas, listResultadosByAtleta } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Atleta } from '@/data/tipos';
import { useAcao, useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, confirmar } from '@/ui';
import { diaMesAno } from '@/ui/datas';

/** What the coach needs to tell whether two profiles are one person. The account's may not be on the phone yet. */
async function comparar(gerido: Atleta, ligacao: LigacaoDoTreinador) {
  const daConta = (await listAtletas()).find(({ id }) => id === ligacao.atleta_id);
  const [seus, osDaConta] = await Promise.all([
    listResultadosByAtleta(gerido.id),
    daConta ? listResultadosByAtleta(daConta.id) : [],
  ]);
  return {
    loserNome: gerido.nome,
    loserDob: diaMesAno(gerido.dataNascimento) || '?',
    loserN: seus.length,
    winnerNome: ligacao.athlete_nome,
    winnerDob: diaMesAno(daConta?.dataNascimento) || '?',
    winnerN: osDaConta.length,
    dias: DIAS_PARA_SEPARAR,
  };
}

/** Merges a profile made by hand into a linked athlete's account, after showing both to the coach. */
export function useFusao(aoFundir: () => void) {
  const { t } = useI18n();
  const [escolhido, setEscolhido] = useState<string | null>(null);
  const falha = { titulo: t('atletasLigados.mergeFailTitle'), semMensagem: t('atletasLigados.tryAgain') };

  const fundir = useAcao(async ({ token }, gerido: Atleta, { athlete_nome, atleta_id }: LigacaoDoTreinador) => {
    if (!atleta_id) return appAlert(falha.titulo, falha.semMensagem);
    setEscolhido(gerido.id);
    // The server has to know a profile that was typed a moment ago.
    await runSync(token);
    // A service may tell the phones only that the profile is gone, and not into whom it was merged.
    await anotarFusao(gerido.id, atleta_id);
    await apiMergeAtletas(token, gerido.id, atleta_id).catch(async (erro: unknown) => {
      if (recusouDeVez(erro)) await esquecerFusao(gerido.id);
      throw erro;
    });
    aoFundir();
    const nomes = { loserNome: gerido.nome, winnerNome: athlete_nome };
    appAlert(t('atletasLigados.mergedTitle'), t('atletasLigados.mergedBody', nomes));
  }, falha);
  const confirmarFusao = useAcaoLocal(async (gerido: Atleta, ligacao: LigacaoDoTreinador) => {
    if (fundir.aFazer) return;
    confirmar(t('atletasLigados.mergeTitle'), t('atletasLigados.mergeBody', await comparar(gerido, ligacao)), {
      label: t('atletasLigados.merge'),
      onPress: () => fundir.fazer(gerido, ligacao),
    });
  }, falha);

  return { confirmarFusao: confirmarFusao.fazer, geridoAFundir: fundir.aFazer ? escolhido : null };
}
