import { useState } from 'react';
import { apiMergeAtletas, type LigacaoDoTreinador } from '@/data/api';
import { listAtletas, listResultadosByAtleta } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Atleta } from '@/data/tipos';
import { useAcao, useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, confirmar, Espera, Linha, Pilha, Separador, Text } from '@/ui';

interface Props {
  ligacao: LigacaoDoTreinador;
  geridos: readonly Atleta[];
  aoFundir: () => void;
}

/** What the coach needs to tell whether two profiles are one person. The account's may not be on the phone yet. */
async function comparar(gerido: Atleta, ligacao: LigacaoDoTreinador) {
  const daConta = (await listAtletas()).find(({ id }) => id === ligacao.atleta_id);
  const [seus, osDaConta] = await Promise.all([
    listResultadosByAtleta(gerido.id),
    daConta ? listResultadosByAtleta(daConta.id) : [],
  ]);
  return {
    loserNome: gerido.nome,
    loserDob: gerido.dataNascimento || '?',
    loserN: seus.length,
    winnerNome: ligacao.athlete_nome,
    winnerDob: daConta?.dataNascimento || '?',
    winnerN: osDaConta.length,
  };
}

/** Chooses the profile made by hand that turns out to be this linked athlete, and merges it into the account. */
export function PainelDeFusao({ ligacao, geridos, aoFundir }: Props) {
  const { t } = useI18n();
  const { athlete_nome, atleta_id } = ligacao;
  const [escolhido, setEscolhido] = useState<string>();
  const falha = { titulo: t('atletasLigados.mergeFailTitle'), semMensagem: t('atletasLigados.tryAgain') };

  const fundir = useAcao(async ({ token }, gerido: Atleta) => {
    if (!atleta_id) return appAlert(falha.titulo, falha.semMensagem);
    setEscolhido(gerido.id);
    // The server has to know a profile that was typed a moment ago.
    await runSync(token);
    await apiMergeAtletas(token, gerido.id, atleta_id);
    aoFundir();
    const nomes = { loserNome: gerido.nome, winnerNome: athlete_nome };
    appAlert(t('atletasLigados.mergedTitle'), t('atletasLigados.mergedBody', nomes));
  }, falha);
  const confirmarFusao = useAcaoLocal(async (gerido: Atleta) => {
    confirmar(t('atletasLigados.mergeTitle'), t('atletasLigados.mergeBody', await comparar(gerido, ligacao)), {
      label: t('atletasLigados.merge'),
      onPress: () => fundir.fazer(gerido),
    });
  }, falha);

  return (
    <Pilha gap={4}>
      <Separador />
      <Text role="heading" letra="forte" style={{ marginTop: 6 }}>
        {t('atletasLigados.whichManaged', { nome: athlete_nome })}
      </Text>
      <Text letra="detalhe">{t('atletasLigados.mergeExplain')}</Text>
      {geridos.map((gerido) => (
        <Linha
          key={gerido.id}
          simples
          abre={!fundir.aFazer}
          title={gerido.nome}
          subtitle={[gerido.escalao, gerido.dataNascimento].filter(Boolean).join(' · ')}
          fim={fundir.aFazer && gerido.id === escolhido && <Espera pequena />}
          onPress={fundir.aFazer ? undefined : () => confirmarFusao.fazer(gerido)}
        />
      ))}
    </Pilha>
  );
}
