/*
 * Two homes of the same build: a frame that greets, a box of explanation, and the entries that
 * PessoalEntradas loads by itself. The director's one adds the way to the subscription and passes
 * `dirigente`, which makes that load ask for the clubs the person runs as well.
 */
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { NavCard } from '@/ui';
import { Caixa, TextoDaCaixa, TituloDaCaixa } from './Caixa';
import { Moldura, Pilha } from './Moldura';
import { PessoalEntradas } from './PessoalEntradas';
import type { PropsDaHome } from './regras';

/**
 * An empty `nome` is fine here: Moldura then greets with the text of `papel`.
 */
export function DirigenteHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleDirigente">
      <Pilha>
        <Caixa>
          <TituloDaCaixa>{t('home.dirigenteTitulo')}</TituloDaCaixa>
          <TextoDaCaixa>{t('home.dirigenteTxt')}</TextoDaCaixa>
        </Caixa>
        <NavCard
          wide
          icon="shield-check"
          title={t('subscricao.entrada')}
          subtitle={t('subscricao.entradaSub')}
          onPress={() => abrir('subscricao')}
        />
        <PessoalEntradas dirigente />
      </Pilha>
    </Moldura>
  );
}

/**
 * Without `dirigente`, so the overviews listed here come from coordinator roles alone.
 */
export function AdministrativoHome({ nome, agora }: PropsDaHome) {
  const { t } = useI18n();
  return (
    <Moldura nome={nome} agora={agora} papel="home.roleAdministrativo">
      <Pilha>
        <Caixa>
          <TituloDaCaixa>{t('home.administrativoTitulo')}</TituloDaCaixa>
          <TextoDaCaixa>{t('home.administrativoTxt')}</TextoDaCaixa>
        </Caixa>
        <PessoalEntradas />
      </Pilha>
    </Moldura>
  );
}
