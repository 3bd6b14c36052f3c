import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { apiGetAthleteProfile, apiUploadEmblema, emblemaUrl } from '@/data/api';
import { useAcaoLocal } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { appAlert, FotoComToken, Icon, Input, PrimaryButton, SecondaryButton, Toque } from '@/ui';
import { useAspeto } from '@/ui/aspeto';
import { enviarFoto, useVersaoDaFoto } from '@/ui/enviarFoto';
import { Caixa, TituloDaCaixa } from '../home/Caixa';
import { useInterruptor, usePerfilPublico } from './estado';
import { PerfilInterruptor } from './Interruptor';

interface Props {
  token: string;
  atletaId: string;
}

/** The athlete's club with its crest, and whether the rankings show them. */
export function PerfilClube({ token, atletaId }: Props) {
  const { t } = useI18n();
  const { tokens, cores } = useAspeto();
  const { dados, guardar, juntar } = usePerfilPublico(token);
  const publico = useInterruptor(dados?.clube_publico ?? true, (clube_publico) => guardar({ clube_publico }));
  const [escrito, setEscrito] = useState<string>();
  const emblema = useVersaoDaFoto();

  const { fazer: trocarEmblema, aFazer: aEnviar } = useAcaoLocal(
    async () => {
      const semPermissao = () => appAlert(t('perfil.semPermissao'), t('perfil.semPermissaoEmblema'));
      const enviar = (uri: string) => apiUploadEmblema(token, uri);
      if (!(await enviarFoto({ quadrada: true, qualidade: 0.8 }, enviar, semPermissao))) return;
      emblema.mudou(true);
      await juntar({ tem_emblema: true });
    },
    { titulo: t('perfil.naoGuardarEmblema'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const { fazer: guardarClube, aFazer: aGuardar } = useAcaoLocal(
    async () => {
      // Before the stored profile is known, an untouched field must not empty what the server holds.
      const antes = dados ?? (await apiGetAthleteProfile(token));
      const clube = (escrito ?? antes.clube ?? '').trim() || null;
      const clube_publico = dados ? publico.valor : antes.clube_publico;
      await guardar({ clube, clube_publico });
      setEscrito(undefined);
      appAlert(
        t('perfil.clubeGuardado'),
        t(clube_publico ? 'perfil.clubeGuardadoPublico' : 'perfil.clubeGuardadoPrivado'),
      );
    },
    { titulo: t('perfil.naoGuardar'), semMensagem: t('perfil.tentaDeNovo') },
  );

  return (
    <Caixa style={{ gap: 14 }}>
      <TituloDaCaixa>{t('perfil.clube')}</TituloDaCaixa>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: 12 }}>
        {/* The button beside it does the same and has a name. */}
        <Toque
          aria-hidden
          tabIndex={-1}
          onPress={trocarEmblema}
          style={[estilos.emblema, { backgroundColor: cores.campo, borderColor: cores.borda }]}
        >
          {dados?.tem_emblema && emblema.existe !== false ? (
            <FotoComToken
              uri={`${emblemaUrl(atletaId)}?v=${emblema.versao}`}
              token={token}
              onError={emblema.falhou}
              style={[estilos.imagem, aEnviar && { opacity: 0.4 }]}
            />
          ) : aEnviar ? (
            <ActivityIndicator color={tokens.accent} />
          ) : (
            <Icon name="shield" size={26} color={tokens.textMuted} />
          )}
        </Toque>
        <View style={{ flex: 1, gap: 8 }}>
          <Input
            placeholder={t('perfil.nomeClube')}
            value={escrito ?? dados?.clube ?? ''}
            onChangeText={setEscrito}
            maxLength={120}
          />
          <SecondaryButton
            icon="camera"
            label={t(dados?.tem_emblema ? 'perfil.mudarEmblema' : 'perfil.carregarEmblema')}
            onPress={trocarEmblema}
          />
        </View>
      </View>
      <PerfilInterruptor
        titulo={t('perfil.mostrarClassificacoes')}
        texto={t('perfil.mostrarClassificacoesSub')}
        {...publico}
      />
      <PrimaryButton label={t(aGuardar ? 'perfil.aGuardar' : 'perfil.guardarClube')} onPress={guardarClube} />
    </Caixa>
  );
}

const estilos = StyleSheet.create({
  emblema: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    borderWidth: StyleSheet.hairlineWidth,
    overflow: 'hidden',
  },
  imagem: { width: 60, height: 60 },
});
