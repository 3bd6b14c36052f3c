import { useState } from 'react';
import { precisaDeConsentimento } from '@/data/idade';
import { PRODUTO } from '@/data/produto';
import { createSelfProfile, type EscolhaDePerfil } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Sexo } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, Campo, Escolha, Label, Pilha, PrimaryButton, Text } from '@/ui';
import { DatePicker } from '@/ui/DatePicker';
import type { Candidato } from './inicio';
import { Passo } from './Passo';
import type { PassoAtual } from './usePasso';

const IDADE_INICIAL = 12;
const nascimentoInicial = () => `${new Date().getFullYear() - IDADE_INICIAL}-01-01`;

interface Props {
  nomeDaConta: string;
  /** The earlier profile that becomes the account's. */
  adotado?: Candidato;
  seguir: (passo: PassoAtual) => void;
}

/** Name, birth date and sex of the athlete who signed in. */
export function Perfil({ nomeDaConta, adotado, seguir }: Props) {
  const { t } = useI18n();
  const [nome, setNome] = useState(adotado ? (adotado.nome ?? '') : nomeDaConta);
  const [dataNascimento, setDataNascimento] = useState(() => adotado?.dataNascimento || nascimentoInicial());
  const [sexo, setSexo] = useState<Sexo>();

  const criar = useAcao(
    async ({ token, user }) => {
      if (!nome.trim()) return appAlert(t('onboarding.faltaNomeTitulo'), t('onboarding.faltaNomeBody'));
      if (!sexo) return appAlert(t('onboarding.faltaSexoTitulo'), t('onboarding.faltaSexoBody'));
      const escolha: EscolhaDePerfil = adotado ? { adopt: adotado.id } : { createNew: true };
      const { id } = await createSelfProfile({ nome, dataNascimento, userId: user.id, sexo }, escolha);
      // The profile stands on the phone; whether the network is there changes nothing in what follows.
      runSync(token).catch(() => {});
      seguir(
        precisaDeConsentimento(dataNascimento) ? { passo: 'consentimento', atletaId: id } : { passo: 'treinador' },
      );
    },
    { titulo: t('onboarding.criarFalhaTitulo'), semMensagem: t('onboarding.tentaDeNovo') },
  );

  return (
    <Passo
      icon="user"
      titulo={t('onboarding.perfilTitulo')}
      texto={t('onboarding.perfilSub')}
      botoes={
        <PrimaryButton label={t(criar.aFazer ? 'onboarding.aCriar' : 'onboarding.continuar')} onPress={criar.fazer} />
      }
    >
      <Campo
        label={t('onboarding.labelNome')}
        placeholder={t('onboarding.phNome')}
        value={nome}
        onChangeText={setNome}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Pilha gap={0}>
        <Label campo>{t('onboarding.labelDob')}</Label>
        <DatePicker value={dataNascimento} onChange={setDataNascimento} />
      </Pilha>
      <Escolha
        legenda
        suave
        forma="segmentos"
        label={t('onboarding.labelSexo')}
        opcoes={[
          { value: 'M', label: t('onboarding.masculino') },
          { value: 'F', label: t('onboarding.feminino') },
        ]}
        value={sexo}
        onChange={setSexo}
      />
      {PRODUTO.posicaoDoAtleta === 'GR' && <Text letra="nota">{t('onboarding.posicaoHint')}</Text>}
    </Passo>
  );
}
