import { apiGetAthleteProfile, apiUploadEmblema, emblemaUrl } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { textoAGuardar, useFormulario } from '@/shell/useFormulario';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import {
  Avatar,
  appAlert,
  Cartao,
  Fila,
  Icon,
  Input,
  Interruptor,
  Pilha,
  PrimaryButton,
  SecondaryButton,
  Toque,
} from '@/ui';
import { enviarFoto } from '@/ui/enviarFoto';
import { useVersaoDaFoto } from '@/ui/useVersaoDaFoto';
import { usePerfilPublico } from './cargas';
import { useInterruptor } from './useInterruptor';

/** The athlete's club with its crest, and whether the rankings show them. */
export function Clube({ atletaId }: { atletaId: string }) {
  const { t } = useI18n();
  const { dados, guardar, juntar } = usePerfilPublico();
  const publico = useInterruptor(dados?.clube_publico ?? true, (auth, clube_publico) =>
    guardar(auth, { clube_publico }),
  );
  const { campos, mudados, alterado, mudar, limpar } = useFormulario({ clube: dados?.clube ?? '' });
  const emblema = useVersaoDaFoto();

  const trocarEmblema = useAcao(
    async ({ token }) => {
      const semPermissao = () => appAlert(t('perfil.semPermissao'), t('perfil.semPermissaoEmblema'));
      const enviar = (uri: string) => apiUploadEmblema(token, uri);
      if (!(await enviarFoto({ quadrada: true, qualidade: 0.8 }, enviar, semPermissao))) return;
      emblema.mudou(true);
      await juntar({ tem_emblema: true });
    },
    { titulo: t('perfil.naoGuardarEmblema'), semMensagem: t('perfil.tentaDeNovo') },
  );
  const guardarClube = useAcao(
    async (auth) => {
      // Whether the club is public goes with its name: as just switched here, else as another phone may have left it.
      const daqui = dados && (!alterado || publico.value !== dados.clube_publico);
      const clube_publico = daqui ? publico.value : (await apiGetAthleteProfile(auth.token)).clube_publico;
      await (alterado ? guardar(auth, { clube: textoAGuardar(mudados.clube), clube_publico }) : juntar({}));
      limpar();
      appAlert(t('perfil.clubeGuardado'), t(`perfil.clubeGuardado${clube_publico ? 'Publico' : 'Privado'}`));
    },
    { titulo: t('perfil.naoGuardar'), semMensagem: t('perfil.tentaDeNovo') },
  );

  usePerguntarAoSair(alterado && !guardarClube.aFazer, limpar);

  const uri = dados?.tem_emblema ? `${emblemaUrl(atletaId)}?v=${emblema.versao}` : null;
  return (
    <Cartao title={t('perfil.clube')} gap={14}>
      <Fila gap={12}>
        {/* The crest is hidden from screen readers: the button beside it does the same and has a name. */}
        <Toque aria-hidden tabIndex={-1} onPress={trocarEmblema.fazer}>
          <Avatar quadrado size={60} uri={uri} aFazer={trocarEmblema.aFazer}>
            <Icon name="shield" size={26} cor="textMuted" />
          </Avatar>
        </Toque>
        <Pilha style={{ flex: 1 }}>
          <Input
            placeholder={t('perfil.nomeClube')}
            value={campos.clube}
            onChangeText={(clube) => mudar({ clube })}
            maxLength={120}
          />
          <SecondaryButton
            icon="camera"
            label={t(uri ? 'perfil.mudarEmblema' : 'perfil.carregarEmblema')}
            onPress={trocarEmblema.fazer}
          />
        </Pilha>
      </Fila>
      <Interruptor
        title={t('perfil.mostrarClassificacoes')}
        subtitle={t('perfil.mostrarClassificacoesSub')}
        {...publico}
      />
      <PrimaryButton
        label={t(guardarClube.aFazer ? 'perfil.aGuardar' : 'perfil.guardarClube')}
        onPress={guardarClube.fazer}
      />
    </Cartao>
  );
}
