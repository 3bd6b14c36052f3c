import { apiDeleteAthletePhoto, apiUploadPhoto, photoUrl } from '@/data/api';
import type { Posicao } from '@/data/tipos';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { consultas } from '@/shell/login';
import { useNavegar } from '@/shell/navegar';
import { appAlert, confirmar, Fila, Ligacao, Pilha, Text } from '@/ui';
import { diaMesAno } from '@/ui/datas';
import { enviarFoto } from '@/ui/enviarFoto';
import { FotoEditavel } from '@/ui/FotoEditavel';
import type { useVersaoDaFoto } from '@/ui/useVersaoDaFoto';
import type { PerfilNoTelefone } from './cargas';

interface Props extends Pick<PerfilNoTelefone, 'atleta' | 'noServico'> {
  foto: ReturnType<typeof useVersaoDaFoto>;
  /** Whether the birth date can be corrected: once a guardian has answered, the server takes no earlier one. */
  podeCorrigir: boolean;
}

/** Who the athlete is: photo, name, age group, position and birth date. */
export function Identidade({ atleta, noServico, foto, podeCorrigir }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();

  const trocar = useAcao(
    async ({ token }) => {
      const semPermissao = () => appAlert(t('perfil.semPermissao'), t('perfil.semPermissaoFotoAvatar'));
      const enviar = (uri: string) => apiUploadPhoto(token, uri);
      if (await enviarFoto({ quadrada: true, qualidade: 0.7 }, enviar, semPermissao)) foto.mudou(true);
    },
    { titulo: t('perfil.naoGuardarFoto'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const remover = useAcao(
    async ({ token }) => {
      await apiDeleteAthletePhoto(token);
      foto.mudou(false);
      void consultas.invalidateQueries();
    },
    { titulo: t('perfil.naoRemoverFoto'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const perguntar = () =>
    confirmar(t('perfil.removerFoto'), t('perfil.removerFotoQ'), { label: t('common.remove'), onPress: remover.fazer });

  const aFazer = trocar.aFazer || remover.aFazer;
  const posicao = t(`perfil.pos_${(atleta.posicao || 'GR') as Posicao}`);
  return (
    <Pilha style={{ alignItems: 'flex-start' }}>
      <Fila gap={14} style={{ alignSelf: 'stretch' }}>
        <FotoEditavel
          label={t('perfil.mudarFoto')}
          nome={atleta.nome}
          uri={noServico ? `${photoUrl(atleta.id)}?v=${foto.versao}` : null}
          foto={foto}
          size={60}
          aFazer={aFazer}
          onPress={trocar.fazer}
        />
        <Pilha gap={0} style={{ flex: 1 }}>
          <Text role="heading" letra="destaque">
            {atleta.nome}
          </Text>
          <Text letra="nota">{t('perfil.escalaoLinha', { escalao: atleta.escalao, posicao })}</Text>
          <Text letra="nota">{t('perfil.nascidoA', { data: diaMesAno(atleta.dataNascimento) })}</Text>
          {podeCorrigir && (
            <Ligacao
              label={t('onboarding.corrigirNascimento')}
              onPress={() => abrir('onboarding', { corrigir: '1' })}
            />
          )}
        </Pilha>
      </Fila>
      {foto.existe && (
        <Ligacao sublinhada cor="danger" label={t('perfil.removerFoto')} disabled={aFazer} onPress={perguntar} />
      )}
    </Pilha>
  );
}
