import { idadeAnos } from '@/data/idade';
import { useI18n } from '@/shell/i18n';
import { Cartao, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import type { Candidato } from './inicio';
import { Passo } from './Passo';

interface Props {
  candidatos: Candidato[];
  /** Without a candidate: a new profile. */
  aoEscolher: (adotado?: Candidato) => void;
}

/** Somebody who used the app before signing up finds the earlier profile again. */
export function Adocao({ candidatos, aoEscolher }: Props) {
  const { t } = useI18n();
  const sobre = ({ dataNascimento, treinos, createdAt }: Candidato) => {
    const idade = idadeAnos(dataNascimento ?? '');
    const partes = [
      idade >= 0 && t('onboarding.candAnos', { n: idade }),
      t(treinos === 1 ? 'onboarding.candTreino' : 'onboarding.candTreinos', { n: treinos }),
      t('onboarding.candCriado', { data: diaMesAno(createdAt) }),
    ];
    return partes.filter(Boolean).join(' · ');
  };
  return (
    <Passo
      icon="history"
      titulo={t('onboarding.adocaoTitulo')}
      texto={t(candidatos.length === 1 ? 'onboarding.adocaoSubOne' : 'onboarding.adocaoSubMany')}
      botoes={<SecondaryButton label={t('onboarding.criarNovo')} onPress={() => aoEscolher()} />}
    >
      {candidatos.map((candidato) => (
        <Cartao key={candidato.id} title={candidato.nome || t('onboarding.semNome')}>
          <Text letra="nota">{sobre(candidato)}</Text>
          <PrimaryButton label={t('onboarding.adotar')} onPress={() => aoEscolher(candidato)} />
        </Cartao>
      ))}
    </Passo>
  );
}
