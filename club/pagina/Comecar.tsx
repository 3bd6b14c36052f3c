import { apiRegistarClube, type DadosDaEntidade, type IdentidadeDoClube, type MinhasEntidades } from '@/data/api';
import { MAXIMOS_DO_CLUBE } from '@/data/api/maximos';
import { useI18n } from '@/shell/i18n';
import { type Tocados, useFormulario } from '@/shell/useFormulario';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';
import { Campo, Cartao, PrimaryButton, Text } from '@/ui';
import { COR_DA_FALTA } from '@/ui/constantes';
import type { Desfecho } from '../useDesfecho';
import { useMudanca } from '../useMudanca';
import { identidadeDe, REGISTO_VAZIO } from './regras';

const CAMPOS = [
  { campo: 'nome', rotulo: 'subscricao.nomeClube' },
  { campo: 'sigla', rotulo: 'subscricao.siglaOpcional', autoCapitalize: 'characters' },
  { campo: 'numero_filiacao', rotulo: 'subscricao.filiacaoOpcional' },
  { campo: 'nif', rotulo: 'subscricao.nif', keyboardType: 'number-pad' },
  { campo: 'email', rotulo: 'subscricao.emailClube', keyboardType: 'email-address', autoCapitalize: 'none' },
  { campo: 'morada', rotulo: 'subscricao.morada' },
  { campo: 'codigo_postal', rotulo: 'subscricao.codigoPostal' },
  { campo: 'localidade', rotulo: 'subscricao.localidade' },
] as const;

interface Props {
  minhas: MinhasEntidades;
  desfecho: Desfecho;
  aoRegistar: (clube: DadosDaEntidade) => void;
  recarregar: () => Promise<void>;
}

/** What somebody without a club finds: the registration, if they may make one. */
export function Comecar(props: Props) {
  const { t } = useI18n();
  // The form is kept as a draft, since confirming one's address leads out of the app to a letter.
  const rascunho = useRascunho<Tocados<typeof REGISTO_VAZIO>>('registo do clube', '');
  if (props.minhas.pode.registar_clube) return rascunho && <Registo {...props} rascunho={rascunho} />;
  return (
    <Cartao>
      <Text letra="nota">{t('subscricao.nadaParaGerir')}</Text>
    </Cartao>
  );
}

interface RegistoProps extends Props {
  rascunho: Rascunho<Tocados<typeof REGISTO_VAZIO>>;
}

function Registo({ minhas, desfecho, aoRegistar, recarregar, rascunho }: RegistoProps) {
  const { t } = useI18n();
  const { campos: registo, mudar, limpar } = useFormulario(REGISTO_VAZIO, rascunho);
  const { fazer, aFazer } = useMudanca(desfecho, recarregar);
  const registar = (identidade: IdentidadeDoClube) =>
    fazer(async (token) => {
      aoRegistar(await apiRegistarClube(token, identidade));
      limpar();
      return t('subscricao.clubeRegistado');
    });

  const pronto = minhas.email_confirmado && !aFazer && identidadeDe(registo);
  return (
    <Cartao title={t('subscricao.clubeTitulo')}>
      <Text letra="nota">{t('subscricao.clubeTxt')}</Text>
      {CAMPOS.map(({ campo, rotulo, ...teclado }) => (
        <Campo
          key={campo}
          {...teclado}
          label={t(rotulo)}
          maxLength={MAXIMOS_DO_CLUBE[campo]}
          value={registo[campo]}
          onChangeText={(texto) => mudar({ [campo]: texto })}
        />
      ))}
      <Text letra="nota">{t('subscricao.semNif')}</Text>
      <PrimaryButton
        label={t('subscricao.registarClube')}
        aFazer={aFazer}
        onPress={() => pronto && registar(pronto)}
        disabled={!pronto}
      />
      {!minhas.email_confirmado && (
        <Text letra="nota" cor={COR_DA_FALTA}>
          {t('subscricao.confirmaPrimeiro')}
        </Text>
      )}
    </Cartao>
  );
}
