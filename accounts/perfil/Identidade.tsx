import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { apiDeleteAthletePhoto, apiUploadPhoto, photoUrl } from '@/data/api';
import type { Atleta, Posicao } from '@/data/tipos';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { consultas } from '@/shell/sessao';
import { appAlert, FotoComToken, Icon, Text, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { enviarFoto, useVersaoDaFoto } from '@/ui/enviarFoto';

interface Props {
  token: string;
  atleta: Atleta;
}

/** Who the athlete is: photo, name, age group, position and birth date. */
export function PerfilIdentidade({ token, atleta }: Props) {
  const { t } = useI18n();
  const { tokens } = useAspeto();
  const foto = useVersaoDaFoto();

  const trocar = useAcaoLocal(
    async () => {
      const semPermissao = () => appAlert(t('perfil.semPermissao'), t('perfil.semPermissaoFotoAvatar'));
      const enviar = (uri: string) => apiUploadPhoto(token, uri);
      if (await enviarFoto({ quadrada: true, qualidade: 0.7 }, enviar, semPermissao)) foto.mudou(true);
    },
    { titulo: t('perfil.naoGuardarFoto'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const remover = useAcaoLocal(
    async () => {
      await apiDeleteAthletePhoto(token);
      foto.mudou(false);
      void consultas.invalidateQueries();
    },
    { titulo: t('perfil.naoRemoverFoto'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const ocupada = trocar.aFazer || remover.aFazer;
  const perguntar = () =>
    appAlert(t('perfil.removerFoto'), t('perfil.removerFotoQ'), [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('common.remove'), style: 'destructive', onPress: () => void remover.fazer() },
    ]);

  return (
    <View style={{ gap: 10 }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 14 }}>
        <Avatar
          uri={`${photoUrl(atleta.id)}?v=${foto.versao}`}
          token={token}
          nome={atleta.nome}
          foto={foto}
          ocupada={ocupada}
          onPress={() => !ocupada && void trocar.fazer()}
        />
        <View style={{ flex: 1, gap: 2 }}>
          <Text role="heading" numberOfLines={1} style={{ fontSize: 19, fontWeight: 800, color: tokens.text }}>
            {atleta.nome}
          </Text>
          <Text style={{ fontSize: 13, color: tokens.textMuted }}>
            {t('perfil.escalaoLinha', {
              escalao: atleta.escalao,
              posicao: t(`perfil.pos_${(atleta.posicao || 'GR') as Posicao}`),
            })}
          </Text>
          <Text style={{ fontSize: 13, color: tokens.textMuted }}>
            {t('perfil.nascidoA', { data: atleta.dataNascimento })}
          </Text>
        </View>
      </View>
      {foto.existe && (
        <Toque folga={8} onPress={() => !ocupada && perguntar()} style={{ alignSelf: 'flex-start' }}>
          <Text style={{ fontSize: 13, color: tokens.textMuted, textDecorationLine: 'underline' }}>
            {t('perfil.removerFoto')}
          </Text>
        </Toque>
      )}
    </View>
  );
}

interface AvatarProps {
  uri: string;
  token: string;
  nome: string;
  foto: ReturnType<typeof useVersaoDaFoto>;
  ocupada: boolean;
  onPress: () => void;
}

function Avatar({ uri, token, nome, foto, ocupada, onPress }: AvatarProps) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  return (
    <Toque aria-label={t('perfil.mudarFoto')} onPress={onPress}>
      <View style={[estilos.disco, { backgroundColor: cores.disco, borderColor: cores.borda }]}>
        {foto.existe !== false ? (
          <FotoComToken
            uri={uri}
            token={token}
            onLoad={foto.carregou}
            onError={foto.falhou}
            style={[estilos.foto, ocupada && { opacity: 0.4 }]}
          />
        ) : ocupada ? (
          <ActivityIndicator color={tokens.accent} />
        ) : (
          <Text style={{ fontSize: 24, fontWeight: 700, color: tokens.accent }}>
            {nome.trim().charAt(0).toUpperCase() || '?'}
          </Text>
        )}
      </View>
      <View style={[estilos.camara, { backgroundColor: tokens.accent, borderColor: tokens.bg }]}>
        <Icon name="camera" size={12} color={tokens.onAccent} />
      </View>
    </Toque>
  );
}

const estilos = StyleSheet.create({
  disco: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 30,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
  },
  foto: { width: 60, height: 60 },
  camara: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: 24,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    borderWidth: 2,
  },
});
