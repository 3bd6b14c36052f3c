import { ScrollView } from 'react-native';
import type { User } from '@/data/tipos';
import { useI18n } from '@/shell/i18n';
import { useLogin } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { useSairDoFormulario } from '@/shell/useSairDoFormulario';
import { BackHeader, Cartao, Espera, Icon, Label, Linha, Mensagem, Pilha, PrimaryButton, Screen } from '@/ui';
import { Inicial } from '@/ui/Inicial';
import { Resguardo } from '@/ui/Resguardo';
import { precisaVerificacao } from '../perfis';
import { Dados } from './Dados';
import { EditarDados } from './EditarDados';
import { Foto } from './Foto';
import { usePerfilDaConta } from './usePerfilDaConta';

/** The own profile of everybody who is not an athlete. */
export function PerfilTreinador() {
  const { t } = useI18n();
  const auth = useLogin();
  return (
    <Screen scroll={false}>
      {auth ? (
        <DaConta key={auth.user.id} user={auth.user} />
      ) : (
        <>
          <BackHeader title={t('perfilTreinador.title')} />
          {auth === undefined ? <Espera /> : <SemLogin />}
        </>
      )}
    </Screen>
  );
}

function DaConta({ user }: { user: User }) {
  const { t } = useI18n();
  const perfil = usePerfilDaConta(user);
  const { erro, aEditar, editar, alterado, desistir } = perfil;
  const recuar = useSairDoFormulario({ alterado, limpar: desistir });
  return (
    <>
      <BackHeader title={t('perfilTreinador.title')} onBack={recuar} />
      <Pilha gap={12} style={{ flex: 1 }}>
        {/* The failure doesn't scroll: with the keyboard open, the button that failed is far below. */}
        <Mensagem centro cor="danger" texto={erro} />
        <ScrollView
          contentContainerStyle={{ gap: 18 }}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
        >
          <Foto user={user} perfil={perfil} />
          <Pilha gap={0}>
            <Label>{t('perfilTreinador.dadosPessoais')}</Label>
            {aEditar ? <EditarDados perfil={perfil} /> : <Dados user={user} />}
          </Pilha>
          {precisaVerificacao(user.perfil) && <Verificacao verificado={!!user.verificado} />}
          {!aEditar && (
            <PrimaryButton icon="chevron-right" label={t('perfilTreinador.editarPerfil')} onPress={editar} />
          )}
        </ScrollView>
        <Resguardo key={`${aEditar} ${!!perfil.foto.existe}`} />
      </Pilha>
    </>
  );
}

function SemLogin() {
  const { t } = useI18n();
  return (
    <>
      <Pilha style={{ alignItems: 'center', marginBottom: 18 }}>
        <Inicial dourado size={76} />
      </Pilha>
      <Label>{t('perfilTreinador.dadosPessoais')}</Label>
      <Dados />
    </>
  );
}

const VERIFICADO = { icon: 'rosette', cor: '#46BE71', texto: 'perfilVerificado' } as const;
const POR_VERIFICAR = { icon: 'alert-triangle', cor: '#F59E0B', texto: 'perfilEmVerificacao' } as const;

function Verificacao({ verificado }: { verificado: boolean }) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { icon, cor, texto } = verificado ? VERIFICADO : POR_VERIFICAR;
  return (
    <Pilha gap={0}>
      <Label>{t('perfilTreinador.verificacaoProfissional')}</Label>
      <Cartao tinta cor={cor} onPress={verificado ? undefined : () => abrir('verificacao')}>
        <Linha
          simples
          abre={!verificado}
          inicio={<Icon name={icon} color={cor} />}
          title={t(`perfilTreinador.${texto}`)}
          subtitle={t(`perfilTreinador.${texto}Sub`)}
        />
      </Cartao>
    </Pilha>
  );
}
