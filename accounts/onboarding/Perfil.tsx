import { apiUpdateMe, guardarConta } from '@/data/api';
import { hoje } from '@/data/dias';
import { temNomeDoEndereco } from '@/data/nomeDoEndereco';
import { PRODUTO } from '@/data/produto';
import { createSelfProfile, type EscolhaDePerfil } from '@/data/store';
import { runSync } from '@/data/sync';
import type { Atleta, Sexo } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { appAlert, Campo, Escolha, Label, Pilha, PrimaryButton, SecondaryButton, Text } from '@/ui';
import { DatePicker } from '@/ui/DatePicker';
import type { Candidato } from './inicio';
import { Passo } from './Passo';

const IDADE_INICIAL = 12;
const nascimentoInicial = () => `${new Date().getFullYear() - IDADE_INICIAL}-01-01`;

interface Props {
  nomeDaConta: string;
  /** The earlier profile that becomes the account's. */
  adotado?: Candidato;
  /** The account's own profile, which has to be put right. */
  proprio?: Atleta;
  aoGuardar: (atleta: Atleta) => void;
  /** Where there is something to go back to. */
  aoDesistir?: () => void;
}

/** Name, birth date and sex of the athlete who signed in. */
export function Perfil({ nomeDaConta, adotado, proprio, aoGuardar, aoDesistir }: Props) {
  const { t } = useI18n();
  const antes = proprio ?? adotado;
  const { campos, mudados, mudar } = useFormulario({
    nome: antes ? (antes.nome ?? '') : nomeDaConta,
    /** Empty until somebody has said it: the date that the arrows start from is nobody's. */
    dataNascimento: antes?.dataNascimento ?? '',
    sexo: proprio?.sexo ?? (null as Sexo | null),
  });
  const { nome, dataNascimento, sexo } = campos;

  const criar = useAcao(
    async ({ token, user }) => {
      if (!nome.trim()) return appAlert(t('onboarding.faltaNomeTitulo'), t('onboarding.faltaNomeBody'));
      if (!dataNascimento) {
        return appAlert(t('onboarding.faltaNascimentoTitulo'), t('onboarding.faltaNascimentoBody'));
      }
      if (dataNascimento > hoje()) return appAlert(t('atletas.dobWrong'), t('atletas.dobAhead'));
      if (!sexo) return appAlert(t('onboarding.faltaSexoTitulo'), t('onboarding.faltaSexoBody'));
      const escolha: EscolhaDePerfil = adotado ? { adopt: adotado.id } : { createNew: true };
      const atleta = await createSelfProfile({ ...campos, userId: user.id }, escolha, mudados);
      // The profile stands on the phone; whether the network is there changes nothing in what follows.
      runSync(token).catch(() => {});
      // A guardian reads the account's name before anything of the profile may leave the phone.
      if (temNomeDoEndereco(user)) {
        apiUpdateMe(token, { nome: atleta.nome ?? '' }).then(
          ({ user }) => guardarConta(token, user),
          () => {},
        );
      }
      aoGuardar(atleta);
    },
    { titulo: t('onboarding.criarFalhaTitulo'), semMensagem: t('onboarding.tentaDeNovo') },
  );

  return (
    <Passo
      icon="user"
      titulo={t('onboarding.perfilTitulo')}
      texto={t('onboarding.perfilSub')}
      botoes={
        <>
          <PrimaryButton label={t(criar.aFazer ? 'onboarding.aCriar' : 'onboarding.continuar')} onPress={criar.fazer} />
          {aoDesistir && <SecondaryButton label={t('common.cancel')} onPress={aoDesistir} />}
        </>
      }
    >
      <Campo
        label={t('onboarding.labelNome')}
        placeholder={t('onboarding.phNome')}
        value={nome}
        onChangeText={(nome) => mudar({ nome })}
        autoCapitalize="words"
        autoComplete="name"
      />
      <Pilha gap={0}>
        <Label campo>{t('onboarding.labelDob')}</Label>
        <DatePicker
          value={dataNascimento || nascimentoInicial()}
          onChange={(dataNascimento) => mudar({ dataNascimento })}
        />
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
        onChange={(sexo) => mudar({ sexo })}
      />
      {PRODUTO.posicaoDoAtleta === 'GR' && <Text letra="nota">{t('onboarding.posicaoHint')}</Text>}
    </Passo>
  );
}
