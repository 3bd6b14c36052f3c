import { View } from 'react-native';
import type { Auth, User } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { useSessao } from '@/shell/sessao';
import { useTheme } from '@/shell/tema';
import { BackHeader, Icon, type IconName, Label, PrimaryButton, Screen, Text } from '@/ui';
import { Espera } from '../Espera';
import { Caixa, TextoDaCaixa } from '../home/Caixa';
import { precisaVerificacao } from '../perfis';
import { DadosDaConta, EditarDados } from './Dados';
import { usePerfilDaConta } from './estado';
import { Inicial, PerfilTreinadorFoto } from './Foto';

/** The own profile of everybody who is not an athlete. */
export function PerfilTreinador() {
  const { t } = useI18n();
  const auth = useSessao();
  return (
    <Screen>
      <BackHeader title={t('perfilTreinador.title')} />
      {auth === undefined ? <Espera /> : auth ? <DaConta key={auth.user.id} auth={auth} /> : <SemSessao />}
    </Screen>
  );
}

function DaConta({ auth }: { auth: Auth }) {
  const { t } = useI18n();
  const { tokens } = useTheme();
  const perfil = usePerfilDaConta(auth);
  const { erro, campos, editar } = perfil;
  return (
    <View style={{ gap: 18 }}>
      {erro && (
        <Text role="alert" style={{ fontSize: 13, textAlign: 'center', color: tokens.danger }}>
          {erro}
        </Text>
      )}
      <PerfilTreinadorFoto auth={auth} perfil={perfil} />
      <View>
        <Label>{t('perfilTreinador.dadosPessoais')}</Label>
        {campos ? <EditarDados perfil={perfil} campos={campos} /> : <DadosDaConta user={auth.user} />}
      </View>
      {precisaVerificacao(auth.user.perfil) && <Verificacao user={auth.user} />}
      {!campos && <PrimaryButton icon="chevron-right" label={t('perfilTreinador.editarPerfil')} onPress={editar} />}
    </View>
  );
}

function SemSessao() {
  const { t } = useI18n();
  return (
    <View style={{ gap: 18 }}>
      <View style={{ alignItems: 'center' }}>
        <Inicial />
      </View>
      <View>
        <Label>{t('perfilTreinador.dadosPessoais')}</Label>
        <DadosDaConta />
      </View>
    </View>
  );
}

function Verificacao({ user }: { user: User }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  return (
    <View>
      <Label>{t('perfilTreinador.verificacaoProfissional')}</Label>
      {user.verificado ? (
        <Cartao
          icon="rosette"
          cor="#46BE71"
          titulo={t('perfilTreinador.perfilVerificado')}
          texto={t('perfilTreinador.perfilVerificadoSub')}
        />
      ) : (
        <Cartao
          icon="alert-triangle"
          cor="#F59E0B"
          titulo={t('perfilTreinador.perfilEmVerificacao')}
          texto={t('perfilTreinador.perfilEmVerificacaoSub')}
          onPress={() => abrir('verificacao')}
        />
      )}
    </View>
  );
}

interface CartaoProps {
  icon: IconName;
  cor: string;
  titulo: string;
  texto: string;
  onPress?: () => void;
}

function Cartao({ icon, cor, titulo, texto, onPress }: CartaoProps) {
  const { tokens } = useTheme();
  return (
    <Caixa
      borda={`${cor}66`}
      fundo={`${cor}1A`}
      onPress={onPress}
      style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}
    >
      <Icon name={icon} size={22} color={cor} />
      <View style={{ flex: 1, gap: 2 }}>
        <Text style={{ fontSize: 14, fontWeight: 700, color: tokens.text }}>{titulo}</Text>
        <TextoDaCaixa>{texto}</TextoDaCaixa>
      </View>
      {onPress && <Icon name="chevron-right" size={16} color={tokens.textMuted} />}
    </Caixa>
  );
}
