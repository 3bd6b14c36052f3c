import { apiUploadTeamEmblema } from '@/data/api';
import { useAcao } from '@/shell/fazer';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import type { CargaGuardada } from '@/shell/usePrimeiroDoTelefone';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { appAlert, Cartao, Fila, marcarFotoMudada, PrimaryButton, SecondaryButton, Text, Toque } from '@/ui';
import { enviarFoto } from '@/ui/enviarFoto';
import { Campos } from './Campos';
import { Emblema } from './Emblema';
import type { EquipaVista } from './leituras';
import { type CamposDaEquipa, editarEquipa } from './mudancas';
import { useMudar } from './useMudar';

interface Props {
  equipa: EquipaVista;
  carga: CargaGuardada<EquipaVista>;
}

/** The panel in which the coach changes the team itself. */
export function Edicao({ equipa, carga, fechar }: Props & { fechar: () => void }) {
  const { t } = useI18n();
  const { name, description, clubeId } = equipa;
  const { campos, mudados, alterado, mudar } = useFormulario<CamposDaEquipa>({
    name,
    description: description ?? '',
    clubeId,
    clube: null,
  });
  const guardar = useMudar(carga.reler);
  usePerguntarAoSair(alterado && !guardar.aFazer);
  const guardarEquipa = () =>
    campos.name.trim()
      ? guardar.fazer(() => editarEquipa(equipa, mudados).then(fechar))
      : appAlert(t('equipa.nameMissing'), t('equipa.nameMissingBody'));
  return (
    <Cartao gap={10} style={{ width: '100%' }}>
      <Campos textos="equipa" campos={campos} mudar={mudar} />
      {equipa.teamId === null ? (
        <Text letra="detalhe">{t('equipa.emblemAfterSync')}</Text>
      ) : (
        <EscolhaDoEmblema equipa={equipa} carga={carga} />
      )}
      <PrimaryButton label={t(guardar.aFazer ? 'equipa.saving' : 'equipa.saveTeam')} onPress={guardarEquipa} />
    </Cartao>
  );
}

function EscolhaDoEmblema({ equipa, carga }: Props) {
  const { t } = useI18n();
  const escolherEmblema = useAcao(
    async ({ token }) => {
      const semPermissao = () => appAlert(t('equipa.noPermTitle'), t('equipa.noPermBody'));
      const enviar = (uri: string) => apiUploadTeamEmblema(token, equipa.routeId, uri);
      if (!(await enviarFoto({ quadrada: true, qualidade: 0.8 }, enviar, semPermissao))) return;
      marcarFotoMudada();
      void carga.recarregar();
    },
    { titulo: t('equipa.emblemFailTitle'), semMensagem: t('equipa.tryAgain'), semLogin: false },
  );
  const label = t(equipa.emblema ? 'equipa.changeEmblem' : 'equipa.uploadEmblem');
  const { aFazer, fazer } = escolherEmblema;
  return (
    <Fila gap={12}>
      <Toque aria-label={label} disabled={aFazer} onPress={() => fazer()}>
        <Emblema uri={equipa.emblema} size={56} aFazer={aFazer} />
      </Toque>
      <SecondaryButton icon="photo" label={label} disabled={aFazer} onPress={() => fazer()} style={{ flex: 1 }} />
    </Fila>
  );
}
