import { useState } from 'react';
import type { Educando } from '@/data/api';
import type { Recarga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { Cartao, Escolha, HeroCard, Ligacao, Pilha } from '@/ui';
import { ResguardoAoMudar } from '@/ui/Resguardo';
import { LigarEducando } from './LigarEducando';

interface Props {
  educandos: readonly Educando[];
  /** A short name for each child, by athlete, that tells them apart. */
  nomes: Readonly<Record<string, string>>;
  /** The child of whom the home speaks. */
  filho: Educando;
  escolher: (atletaId: string) => void;
  /** The load of the guardian's children. */
  carga: Recarga;
}

/** Whose data the home shows, in large letters; with several children, the way to the others. */
export function CartaoDosEducandos({ educandos, nomes, filho, escolher, carga }: Props) {
  const { t } = useI18n();
  const [aLigarOutro, setALigarOutro] = useState(false);
  const varios = educandos.length > 1;
  return (
    <Pilha gap={0} style={{ marginBottom: 14 }}>
      <HeroCard
        eyebrow={t('home.eyebrowEducando')}
        title={filho.nome}
        subtitle={t(varios ? 'home.escolheEducando' : 'home.educandoSub')}
        icon="user"
      >
        {varios && (
          <Escolha
            label={t('home.escolheEducando')}
            forma="segmentos"
            minWidth={110}
            opcoes={educandos.map(({ atleta_id }) => ({ value: atleta_id, label: nomes[atleta_id] ?? '' }))}
            value={filho.atleta_id}
            onChange={escolher}
            style={{ marginTop: 14 }}
          />
        )}
      </HeroCard>
      <Ligacao icon="plus" label={t('home.outroEducando')} onPress={() => setALigarOutro(!aLigarOutro)} />
      {aLigarOutro && (
        <Cartao style={{ marginTop: 8 }}>
          <LigarEducando carga={carga} aoLigar={() => setALigarOutro(false)} />
        </Cartao>
      )}
      {/* The second tap of a double one would close the form again. */}
      <ResguardoAoMudar de={String(aLigarOutro)} />
    </Pilha>
  );
}
