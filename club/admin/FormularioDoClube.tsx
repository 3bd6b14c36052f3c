import type { ClubeAdmin } from '@/data/api';
import { apiAdminAtualizarClube, apiAdminClubes, apiAdminCriarClube } from '@/data/api/administracao';
import { useI18n } from '@/shell/i18n';
import { useFormulario } from '@/shell/useFormulario';
import { usePerguntarAoSair } from '@/shell/useSairDoFormulario';
import { appAlert, Campo, Cartao, Escolha, PrimaryButton } from '@/ui';
import { rotuloDoTipoDeClube, TIPOS_DE_CLUBE } from './tiposDeClube';
import type { Decisao } from './useDecisao';

interface Props {
  /** As the list has it now; null for a new one. */
  clube: ClubeAdmin | null;
  decisao: Decisao;
  fechar: () => void;
}

export function FormularioDoClube({ clube, decisao, fechar }: Props) {
  const { t } = useI18n();
  const { campos, mudados, alterado, mudar } = useFormulario({
    nome: clube?.nome ?? '',
    tipo: clube?.tipo ?? 'clube',
    localidade: clube?.localidade ?? '',
  });
  usePerguntarAoSair(alterado && !decisao.aFazer);
  const { nome, tipo, localidade } = campos;

  const guardar = () => {
    if (!nome.trim()) return appAlert(t('adminClubes.faltaNomeTitle'), t('adminClubes.faltaNomeBody'));
    void decisao.fazer(async (token) => {
      // All fields go together, and a colleague may have changed the others since.
      const clubes = clube ? (await apiAdminClubes(token)).clubes : [];
      const escrito = { ...campos, ...clubes.find(({ id }) => id === clube?.id), ...mudados };
      const novo = { nome: escrito.nome.trim(), tipo: escrito.tipo, localidade: escrito.localidade?.trim() || null };
      await (clube ? apiAdminAtualizarClube(token, clube.id, novo) : apiAdminCriarClube(token, novo));
      fechar();
    });
  };

  const botao = clube ? 'adminClubes.guardarAlteracoes' : 'adminClubes.criar';
  return (
    <Cartao title={t(clube ? 'adminClubes.editarForm' : 'adminClubes.novoForm')} cor="accent" gap={12}>
      <Campo
        label={t('adminClubes.nome')}
        placeholder={t('adminClubes.nomePlaceholder')}
        value={nome}
        onChangeText={(nome) => mudar({ nome })}
      />
      <Escolha
        legenda
        label={t('adminClubes.tipo')}
        opcoes={TIPOS_DE_CLUBE.map((value) => ({ value, label: rotuloDoTipoDeClube(value, t) }))}
        value={tipo}
        onChange={(tipo) => mudar({ tipo })}
      />
      <Campo
        label={t('adminClubes.localidade')}
        placeholder={t('adminClubes.localidadePlaceholder')}
        value={localidade}
        onChangeText={(localidade) => mudar({ localidade })}
      />
      <PrimaryButton
        label={t(decisao.aFazer ? 'adminClubes.aGuardar' : botao)}
        disabled={decisao.aFazer}
        onPress={guardar}
      />
    </Cartao>
  );
}
